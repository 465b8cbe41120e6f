namespace Game.UI.Widgets.Reactions;

/// <summary>Fades its node out while nobody does anything, and back in with the next key, touch or move of the mouse.</summary>
public sealed class UIAutoHide : SceneComponent
{
    double _lastInputTime;
    Vector2 _pointer;
    bool _isShown = true;

    /// <summary>Seconds without input, and those of a whole fade.</summary>
    public float idleTime = 5, duration = 1;

    /// <summary>Tweens of its node that bring it and take it away. Without them it fades.</summary>
    public string tweenShow = "", tweenHide = "";

    protected override void Enabled()
    {
        _lastInputTime = Clock.realTime;
        Show(true);
    }

    protected override void EachFrame()
    {
        var pointer = TouchDispatcher.pointer;
        if (pointer != _pointer || Touches.count > 0 || Keyboard.anyHeld)
            (_pointer, _lastInputTime) = (pointer, Clock.realTime);
        Show(Clock.realTime - _lastInputTime < idleTime);
    }

    /// <summary>Half a fade takes half the time.</summary>
    void Show(bool isShown)
    {
        if (isShown == _isShown || sceneObject.Get<LayoutRect>() is not { } rect)
            return;

        _isShown = isShown;
        if (tweenShow.Length > 0 && tweenHide.Length > 0)
        {
            foreach (var tween in sceneObject.AllOn<TweenComponent>())
            {
                tween.Pause();
                if (tween.id != (isShown ? tweenShow : tweenHide))
                    continue;
                tween.ResetToBeginning();
                tween.Play();
            }
            return;
        }

        Tweens.KillAll(rect);
        var alpha = isShown ? 1 : 0;
        Tweens.Fade(rect, alpha, Math.Abs(alpha - rect.alpha) * duration).realTime = true;
    }
}
