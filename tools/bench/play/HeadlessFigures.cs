using System.Diagnostics;

namespace Bench;

/// <summary>The ring without a window: animation, timelines and everything else but the drawing.</summary>
public abstract class HeadlessRing : IFigure
{
    protected const int Frames = 10_000;

    public abstract string Name { get; }
    public abstract double Limit { get; }
    protected abstract double Run(GameLoop loop);

    public double Measure()
    {
        using var loop = new GameLoop(new() { contentFolder = ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder, seed = 1 });
        Desktop.Stages.Find("ring")!.Open();
        for (var frame = 0; frame < 5000; frame++)
            loop.Step(1 / 60f);
        return Run(loop);
    }

    protected static void Step(GameLoop loop)
    {
        for (var frame = 0; frame < Frames; frame++)
            loop.Step(1 / 60f);
    }
}

/// <summary>A match runs at least 50 times as fast as real time.</summary>
public sealed class HeadlessSpeed : HeadlessRing
{
    public override string Name => "a frame of the ring without a window, ms";
    public override double Limit => 1000 / 60.0 / 50;

    protected override double Run(GameLoop loop)
    {
        var watch = Stopwatch.StartNew();
        Step(loop);
        return watch.Elapsed.TotalMilliseconds / Frames;
    }
}

public sealed class HeadlessGarbage : HeadlessRing
{
    public override string Name => "garbage of 10,000 frames without a window, bytes";
    public override double Limit => 0;

    protected override double Run(GameLoop loop)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(loop);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
