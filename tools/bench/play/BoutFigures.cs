using System.Diagnostics;
using ContentBuilder;
using Desktop;

namespace Bench;

/// <summary>Two computer boxers fight out a bout without a window.</summary>
public abstract class BoutFigure : IFigure
{
    public abstract string Name { get; }
    public abstract double Limit { get; }

    public double Measure()
    {
        Game.GameAssembly.Load();
        var folder = ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder;
        BoutRun.Play(folder, 1, new(1001, 5), new(1006, 5));
        return Measure(folder);
    }

    protected abstract double Measure(string folder);
}

/// <summary>With all that happens before the first bell: two hundred times as fast as people box.</summary>
public sealed class BoutSpeed : BoutFigure
{
    public override string Name => "a bout without drawing, parts of its real time";
    public override double Limit => 1 / 200.0;

    protected override double Measure(string folder)
    {
        var watch = Stopwatch.StartNew();
        var seconds = Enumerable.Range(2, 5).Sum(seed => BoutRun.Play(folder, seed, new(1001, 5), new(1006, 5)).Seconds);
        return watch.Elapsed.TotalSeconds / seconds;
    }
}

/// <summary>Rules, minds, clips and timelines leave the frame to the drawing.</summary>
public sealed class BoutTick : BoutFigure
{
    public override string Name => "a tick of a match, % of a frame at 60 Hz";
    public override double Limit => 3;

    protected override double Measure(string folder)
    {
        var (ticks, first, last) = (0, 0L, 0L);
        BoutRun.Play(folder, 2, new(1001, 5), new(1006, 5), watch: () =>
        {
            if (ticks++ == 0)
                first = Stopwatch.GetTimestamp();
            last = Stopwatch.GetTimestamp();
        });
        return Stopwatch.GetElapsedTime(first, last).TotalSeconds / (ticks - 1) * 60 * 100;
    }
}
