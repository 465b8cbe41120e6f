namespace Desktop;

/// <summary>Watches what an eye would notice in a bout or its record: bodies that jump, and a light that stays.</summary>
public sealed class Motion
{
    Places _last;
    bool _wasScene;
    int _picture;

    /// <summary>
    /// The longest way of a body from one frame to the next, in tenths of a metre. Where the picture is cut, as from the corners to the middle or to a
    /// scene, everybody may be put anywhere.
    /// </summary>
    public float LongestStep { get; private set; }

    /// <summary>Seconds in which a mega punch shone on somebody.</summary>
    public float Light { get; private set; }

    /// <summary>One picture from the count before a round to its last bell, and another for the decision.</summary>
    public void WatchMatch() => Watch(GameManager.match is { isPlayingPreGameResult: true } ? 1
        : GameManager.roundSystem is { roundState: > RoundState.PlayerReady } && !GameManager.IsBreakTimeProcessing ? 2 : 0);

    /// <param name="picture">Another number is another picture; 0 does not count.</param>
    public void Watch(int picture)
    {
        // The match's own camera follows both, so it leaps with whoever jumps: only a scene begins and ends with a cut.
        var (now, isScene) = (Places.OfBodies, SequenceManager.instance.IsPlayingGameCamera());
        if (picture != 0 && picture == _picture && !((isScene || _wasScene) && Engine.Sight.isCut))
            LongestStep = Math.Max(LongestStep, now.From(_last));
        (_last, _wasScene, _picture) = (now, isScene, picture);
        if (GameManager.boxers.OfType<Character>().Any(boxer => boxer.megaPunchEffects.isShining))
            Light += BoutRun.Frame;
    }
}
