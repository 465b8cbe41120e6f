using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Watches what an eye would notice in a bout or its record: bodies that jump, and a light that stays.</summary>
public sealed class Motion
{
    /// <summary>So far no camera flies in a frame: a scene has begun with a picture of its own.</summary>
    const float Cut = 3;

    Places _last;
    Vector3 _eye;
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
        var (now, eye) = (Places.OfBodies, GameCamera.instance.cameraTM!.position);
        var isCut = picture == 0 || picture != _picture || Sight.isCut || SequenceManager.instance.IsPlayingGameCamera() && Vector3.Distance(eye, _eye) > Cut;
        if (!isCut)
            LongestStep = Math.Max(LongestStep, now.From(_last));
        (_last, _eye, _picture) = (now, eye, picture);
        if (GameManager.boxers.OfType<Character>().Any(boxer => boxer.megaPunchEffects.isShining))
            Light += BoutRun.Frame;
    }
}
