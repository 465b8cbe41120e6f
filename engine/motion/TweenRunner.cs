namespace Engine;

/// <summary>Moves all playing tweens once a frame.</summary>
sealed class TweenRunner : FramePart
{
    static readonly Predicate<Tween> _isOver = static t => !t.isKnown;

    public readonly List<Tween> playing = [];

    public override FrameStep step => FrameStep.Tweens;

    public void Add(Tween tween)
    {
        if (tween.isKnown)
            return;
        tween.isKnown = true;
        playing.Add(tween);
    }

    public override void Run()
    {
        var (count, left) = (playing.Count, 0);
        for (var i = 0; i < count; i++)
        {
            var tween = playing[i];
            if (tween.target is Mortal { isGone: true })
                tween.Kill();
            if (tween.isPlaying && tween.startFrame != Clock.frame)
                Advance(tween);
            if (!tween.isPlaying)
            {
                tween.isKnown = false;
                left++;
            }
        }
        if (left > 0)
            playing.RemoveAll(_isOver);
    }

    static void Advance(Tween tween)
    {
        try
        {
            tween.Advance(tween.realTime ? Clock.realDelta : Clock.delta);
        }
        catch (Exception e)
        {
            tween.Kill();
            Log.Error($"A tween of {tween.target ?? "nothing"}", e);
        }
    }
}
