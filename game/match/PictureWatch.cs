namespace Game.Match;

/// <summary>Sees how many pictures of a bout the machine can draw. Whoever has chosen none gets one that it can: few pictures show punches too late.</summary>
public sealed class PictureWatch : SceneComponent
{
    /// <summary>With fewer in a second a dodge comes too late.</summary>
    const float Enough = 20;

    /// <summary>Of the rounds, in seconds. Whoever gives up at once has not seen enough.</summary>
    const float LeastTime = 10;

    float _all, _slow;

    protected override void EachFrame()
    {
        // While the winner is honoured nobody reads anything else, and the new picture comes with a new scene.
        if (!GameManager.playing || GameManager.match is { isPlayingPreGameResult: true })
            Judge();
        if (!GameManager.rounding || Clock.pictureRate == 0)
            return;
        _all += Clock.realDelta;
        if (Clock.pictureRate < Enough)
            _slow += Clock.realDelta;
    }

    protected override void Disabled() => Judge();

    /// <summary>The bout is over, or left.</summary>
    void Judge()
    {
        if (_all >= LeastTime && _slow > _all / 2 && Options.TakeFastest())
            "Options_PictureIsFast".ShowToast();
        (_all, _slow) = (0, 0);
    }
}
