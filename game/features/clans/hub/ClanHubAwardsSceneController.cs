namespace Game.Features.Clans.Hub;

/// <summary>Shows the best of the clan in its hall, one after another: each as he looks today, where the camera comes to him.</summary>
public sealed class ClanHubAwardsSceneController : SceneComponent
{
    /// <summary>Named like the sequences, and like the places where they look.</summary>
    enum eSequencerType
    {
        Clan_Leader_v001,
        Clan_tank,
        Clan_car,
        Clan_plane,
        Clan_Leader_v002,
    }

    static readonly eClanHubRanker[] _presents = [eClanHubRanker.Master, eClanHubRanker.BattleMVP, eClanHubRanker.Donation, eClanHubRanker.StarPoint, eClanHubRanker.Master];

    readonly Dictionary<eSequencerType, Timeline> _sequencers = [];
    Character? _currentCharacter;

    /// <summary>The camera of the place, which goes from one to the next.</summary>
    public SceneObject view = null!;

    /// <summary>Somebody else is shown.</summary>
    public event Action<eClanHubRanker>? OnPlaySequencerCallback;

    public void StartPlay() => PlaySequencer(eSequencerType.Clan_Leader_v001);

    /// <summary>Where nobody has earned the place yet, a shadow stands for him.</summary>
    void PlaySequencer(eSequencerType type)
    {
        var ranker = _presents[(int)type];
        if (GetSequencer(type) is not { } sequence)
            return;

        var profile = ClanManager.instance.ClanHubRankers.GetValueOrDefault(ranker);
        var builder = new CharacterCreateBuilder().SetParent(transform.Find($"{type}")).SetScenelingName("Player");
        (profile == null ? builder.SetSilhouette(true) : builder.SetPlayerData(new BasePlayerDataBuilder(profile).Build())).Build(boxer =>
        {
            if (isGone)
            {
                boxer.sceneObject.Destroy();
                return;
            }

            _currentCharacter = boxer;
            boxer.Idle("Lobby");
            USSequencerUtils.SetAffectedObject(sequence, "Player", boxer.sceneObject);
            sequence.SkipTo(0);
            sequence.Play();
            OnPlaySequencerCallback?.Invoke(ranker);
        });
    }

    Timeline? GetSequencer(eSequencerType type)
    {
        if (!_sequencers.TryGetValue(type, out var sequence) && ResourceManager.LoadSequenceAssetBundle<SceneObject>($"{type}")?.Copy(transform).Get<Timeline>() is { } loaded)
        {
            _sequencers[type] = sequence = loaded;
            USSequencerUtils.SetAffectedObject(loaded, "Camera", view);
            loaded.onFinished = _ => OnSequenceFinished(type);
        }
        return sequence;
    }

    void OnSequenceFinished(eSequencerType type)
    {
        if (isGone)
            return;
        _currentCharacter.OrNull()?.sceneObject.Destroy();
        PlaySequencer(Next(type));
    }

    static eSequencerType Next(eSequencerType type) => (eSequencerType)(((int)type + 1) % _presents.Length);
}
