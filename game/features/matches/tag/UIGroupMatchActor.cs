namespace Game.Features.Matches.Tag;

/// <summary>A plate of the laboratory on which a boxer of the player's team stands.</summary>
public sealed class UIGroupMatchActor : SceneComponent
{
    static readonly string[] _clips = ["Lobby", "PromoterMatch_idle01", "Shop_Idle"];

    [Runtime] static readonly List<UIGroupMatchActor> _all = [];

    /// <summary>Who was called last: the screen is there before its plates.</summary>
    static IReadOnlyDictionary<int, int> _team = new Dictionary<int, int>();

    Character? _boxer;
    int _boxerId;

    /// <summary>From 0, from the left.</summary>
    public int place;

    /// <summary>Nobody stands where no boxer is named.</summary>
    public static void Show(IReadOnlyDictionary<int, int> team)
    {
        _team = team;
        foreach (var plate in _all)
            plate.Set(team.GetValueOrDefault(plate.place));
    }

    protected override void Created() => _all.Add(this);

    protected override void Started() => Set(_team.GetValueOrDefault(place));

    protected override void Destroyed()
    {
        _all.Remove(this);
        Set(0);
    }

    void Set(int boxerId)
    {
        if (_boxerId == boxerId)
            return;

        _boxerId = boxerId;
        _boxer.OrNull()?.sceneObject.Destroy();
        _boxer = null;
        if (boxerId == 0 || AccountDataManager.UserData is not { } owner)
            return;

        new CharacterCreateBuilder().SetScenelingName($"TagMatchPlayer{place}Boxer").SetParent(transform).SetPlayerData(owner, boxerId).Build((boxer, _) =>
        {
            // Meanwhile somebody else may have been chosen.
            if (_boxerId != boxerId || _boxer != null)
            {
                boxer.sceneObject.Destroy();
                return;
            }
            _boxer = boxer;
            boxer.Idle(_clips[place % _clips.Length]);
        }, place);
    }
}
