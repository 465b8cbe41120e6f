using System.Numerics;

namespace Engine;

/// <summary>What a desktop has in place of a phone's motor: the window trembles by two pixels.</summary>
sealed class WindowShake : FramePart
{
    Vector2 _home;
    double _until;
    bool _isShaking;

    public override FrameStep step => FrameStep.CleanUp;

    public void Begin(float seconds)
    {
        if (!_isShaking)
            _home = Backend.graphics.windowPosition;
        _isShaking = true;
        _until = Math.Max(_until, Clock.realTime + seconds);
    }

    public override void Run()
    {
        if (!_isShaking)
            return;
        _isShaking = Clock.realTime < _until;
        Backend.graphics.windowPosition = _isShaking ? _home + new Vector2(Clock.frame % 2 == 0 ? 2 : -2, 0) : _home;
    }
}
