namespace Game.UI.Widgets.Motion;

/// <summary>
/// Plays tweens one after another, those of its node or of others. They wait in its template with <c>whenShown: Nothing</c>; something starts the first: the
/// node that shows, or a touch.
/// </summary>
public sealed class TweenManager : SceneComponent
{
    public enum eAnimateStyle
    {
        /// <summary>The next begins where one ends.</summary>
        Continuously,

        /// <summary>The next waits for the next trigger.</summary>
        StepByStep,
    }

    public enum Trigger { OnClick, OnHover, OnPress, Manual }

    TweenComponent[] _tweenInstance = [];
    int animIndex;

    /// <summary>Nodes whose tweens play, in their order. Empty: its own.</summary>
    public SceneObject[] _tweenResources = [];
    public eAnimateStyle _style;
    public Trigger trigger = Trigger.Manual;

    /// <summary>Begins anew after the last.</summary>
    public bool _isLoop;
    public bool _playOnAwake;

    /// <summary>After the last one of those that don't begin anew.</summary>
    public EventList callWhenFinished = new();

    public void Play(int index)
    {
        animIndex = Math.Clamp(index, 0, Math.Max(0, _tweenInstance.Length - 1));
        Play();
    }

    public void Play()
    {
        if (_tweenInstance.Length == 0)
            return;
        var tween = _tweenInstance[animIndex];
        tween.onFinished.Set(OnFinished);
        tween.ResetToBeginning();
        tween.Play();
    }

    protected override void Created() => _tweenInstance =
        [.. (_tweenResources.Length > 0 ? _tweenResources : [sceneObject]).SelectMany(node => node.AllOn<TweenComponent>())];

    protected override void Enabled()
    {
        animIndex = 0;
        if (_playOnAwake)
            Play();
    }

    void OnClick() => Hear(Trigger.OnClick);

    void OnHover(bool isOver) => Hear(isOver ? Trigger.OnHover : Trigger.Manual);

    void OnPress(bool isPressed) => Hear(isPressed ? Trigger.OnPress : Trigger.Manual);

    void Hear(Trigger what)
    {
        if (what == trigger && what != Trigger.Manual && enabled)
            Play();
    }

    void OnFinished()
    {
        if (!_isLoop && animIndex == _tweenInstance.Length - 1)
        {
            callWhenFinished.Run();
            return;
        }
        animIndex = (animIndex + 1) % _tweenInstance.Length;
        if (_style == eAnimateStyle.Continuously)
            Play();
    }
}
