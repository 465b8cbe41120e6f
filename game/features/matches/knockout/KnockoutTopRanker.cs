namespace Game.Features.Matches.Knockout;

/// <summary>The three best of last week on their steps, while a camera walks by.</summary>
public sealed class KnockoutTopRanker : SceneComponent
{
    const string Walk = "Knockout_TopRankers";

    readonly Character?[] _boxers = new Character?[3];
    int _order;

    /// <summary>The best first.</summary>
    public SceneObject[] places = [];

    /// <summary>The camera of the place, which walks from one to the next.</summary>
    public SceneObject view = null!;

    /// <summary>The stage that stands now; none on other screens.</summary>
    [Runtime] public static KnockoutTopRanker? current { get; private set; }

    /// <summary>Whoever is not known stands there as a shadow.</summary>
    public void Init()
    {
        Clear();
        var order = _order;
        for (var i = 0; i < places.Length; i++)
        {
            var builder = new CharacterCreateBuilder().SetScenelingName($"TopRanker{i + 1}Boxer").SetParent(places[i].transform);
            if (new BasePlayerDataBuilder(KnockoutManager.instance.top3RankerProfileList?.ElementAtOrDefault(i)).Build() is { } ranker)
                builder.SetPlayerData(ranker);
            else
                builder.SetSilhouette(true);
            builder.Build((boxer, place) =>
            {
                if (order != _order)
                {
                    boxer.sceneObject.Destroy();
                    return;
                }
                _boxers[place] = boxer;
                boxer.Idle(place == 0 ? "Victory" : "Lobby");
            }, i);
        }
    }

    protected override void Created()
    {
        current = this;
        if (ResourceManager.LoadSequenceAssetBundle<SceneObject>(Walk)?.Copy(transform).Get<Timeline>() is not { } sequence)
            return;

        USSequencerUtils.SetAffectedObject(sequence, "Camera", view);
        sequence.isLooping = true;
        sequence.Play();
    }

    protected override void Destroyed()
    {
        Clear();
        if (current == this)
            current = null;
    }

    void Clear()
    {
        _order++;
        for (var i = 0; i < _boxers.Length; i++)
        {
            _boxers[i].OrNull()?.sceneObject.Destroy();
            _boxers[i] = null;
        }
    }
}
