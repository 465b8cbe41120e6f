namespace Engine;

/// <summary>
/// What a desktop has in place of a phone's motor: the window trembles by two pixels. One that fills the screen stands still: beside it the
/// desktop would flash, and the system's bars would come.
/// </summary>
sealed class WindowShake : FramePart
{
    ScreenArea _home;
    double _until;
    bool _isShaking;

    public override FrameStep step => FrameStep.CleanUp;

    public void Begin(float seconds)
    {
        if (!_isShaking)
            _home = Backend.graphics.window;
        _isShaking = true;
        _until = Math.Max(_until, Clock.realTime + seconds);
    }

    public override void Run()
    {
        if (!_isShaking)
            return;

        // Its home was that of the smaller window, if it grew meanwhile.
        if (Backend.graphics.fullScreen)
        {
            _isShaking = false;
            return;
        }

        _isShaking = Clock.realTime < _until;
        Backend.graphics.window = Backend.graphics.window with { left = _home.left + (!_isShaking ? 0 : Clock.frame % 2 == 0 ? 2 : -2), top = _home.top };
    }
}
