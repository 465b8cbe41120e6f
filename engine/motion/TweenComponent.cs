namespace Engine;

/// <summary>What a tween does when its object is shown.</summary>
public enum WhenShown { Restart, Play, Nothing }

/// <summary>What a tween does when its object is hidden.</summary>
public enum WhenHidden { Stop, Rewind, Nothing }

/// <summary>A tween that a template sets on an object. Its class says what it changes.</summary>
public abstract class TweenComponent : SceneComponent
{
    Tween? _tween;

    public float delay;

    /// <summary>Seconds of one pass.</summary>
    [Named("for")] public float duration = 1;
    public KeyCurve ease = KeyCurve.linear;

    /// <summary>Passes until the end; −1 goes on for ever.</summary>
    public int loops = 1;

    /// <summary>There and back.</summary>
    public bool swing;
    public bool realTime;
    public string id = "";
    public WhenShown whenShown;
    public WhenHidden whenHidden;
    public EventList onFinished = new();

    /// <summary>It has the object as its target.</summary>
    public Tween tween
    {
        get
        {
            _tween ??= new Tween(sceneObject, duration, share => OnUpdate(share, _tween!.isAtEnd)) { onComplete = onFinished.Run };
            (_tween.delay, _tween.duration, _tween.ease, _tween.loops, _tween.swing, _tween.realTime, _tween.id) =
                (delay, duration, ease, loops, swing, realTime, id);
            return _tween;
        }
    }

    /// <summary>The tween of that class on a node, found or added, playing from its start.</summary>
    public static T Begin<T>(SceneObject node, float duration, float delay = 0) where T : TweenComponent
    {
        var component = node.GetOrAddComponent<T>();
        (component.duration, component.delay) = (duration, delay);
        component.tween.Restart();
        return component;
    }

    /// <summary>From where it is: to the end, or back to the beginning.</summary>
    public void Play(bool forward = true)
    {
        if (tween.isBackwards == forward)
            tween.Pause();
        tween.isBackwards = !forward;
        tween.Play();
    }

    public void Pause() => tween.Pause();

    /// <summary>Shows the first value and waits there.</summary>
    public void ResetToBeginning()
    {
        tween.isBackwards = false;
        tween.Rewind();
    }

    /// <summary>Shows the value at a share of the way, whatever the tween does.</summary>
    public void Sample(float factor, bool finished) => OnUpdate(ease.Evaluate(factor), finished);

    /// <summary>Shows a share of the way from 0 to 1; eases may leave these bounds.</summary>
    protected abstract void OnUpdate(float factor, bool isFinished);

    public virtual void SetStartToCurrentValue() { }
    public virtual void SetEndToCurrentValue() { }

    protected override void Enabled()
    {
        if (whenShown == WhenShown.Restart)
        {
            tween.isBackwards = false;
            tween.Restart();
        }
        else if (whenShown == WhenShown.Play)
        {
            tween.Play();
        }
    }

    protected override void Disabled()
    {
        if (whenHidden == WhenHidden.Rewind)
            ResetToBeginning();
        else if (whenHidden == WhenHidden.Stop)
            tween.Pause();
    }
}
