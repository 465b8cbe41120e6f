namespace Game.UI.Widgets.Reactions;

/// <summary>Hides its node again, some seconds after it has come.</summary>
public sealed class AutoHide : SceneComponent
{
    double _hideTime;

    public float _Duration = 1;

    /// <summary>Also while the game stands.</summary>
    public bool _RealTime;

    double time => _RealTime ? Clock.realTime : Clock.time;

    protected override void Enabled() => _hideTime = time + _Duration;

    protected override void EachFrame()
    {
        if (time >= _hideTime)
            sceneObject.active = false;
    }
}
