namespace Game.UI.Widgets.Motion;

/// <summary>Some sprites light up in turn, again and again: somebody works.</summary>
public sealed class UISpriteAlphaAnimation : SceneComponent
{
    /// <summary>Seconds between two of them, and those in which one lights up.</summary>
    const float Step = 0.2f, Rise = 0.6f;

    readonly List<Tween> _tweens = [];

    public UISprite[] spriteList = [];

    public void SetAnimation(bool isOn)
    {
        ResetTweener();
        for (var i = 0; isOn && i < spriteList.Length; i++)
        {
            var sprite = spriteList[i];
            var tween = Tweens.Fade(sprite, 1, Rise);
            (tween.delay, tween.loops, tween.realTime) = (i * Step, -1, true);
            _tweens.Add(tween);
        }
    }

    /// <summary>All are dark and still.</summary>
    public void ResetTweener()
    {
        _tweens.ForEach(tween => tween.Kill());
        _tweens.Clear();
        foreach (var sprite in spriteList)
            sprite.alpha = 0;
    }

    protected override void Enabled() => SetAnimation(true);

    protected override void Disabled() => ResetTweener();
}
