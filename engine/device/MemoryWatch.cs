namespace Engine;

/// <summary>Looks every few seconds whether the machine runs out of memory.</summary>
sealed class MemoryWatch : FramePart
{
    const double Pause = 5;
    double _next = Pause;
    bool _wasLow;

    public override FrameStep step => FrameStep.Input;

    public override void Run()
    {
        // Without a window a run must repeat, whatever else the machine does.
        if (GameLoop.isHeadless || Clock.realTime < _next)
            return;

        _next = Clock.realTime + Pause;
        var memory = GC.GetGCMemoryInfo(GCKind.Any);
        var isLow = memory.MemoryLoadBytes > memory.HighMemoryLoadThresholdBytes;
        if (isLow && !_wasLow)
            Device.TellLowMemory();
        _wasLow = isLow;
    }
}
