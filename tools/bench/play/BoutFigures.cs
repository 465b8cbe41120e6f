using System.Diagnostics;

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

/// <summary>With all that happens before the first bell. The quickest of some bouts counts, since a busy machine only slows them.</summary>
public sealed class BoutSpeed : BoutFigure
{
    public override string Name => "a second of a bout without drawing, ms";
    public override double Limit => 3;

    protected override double Measure(string folder) => Enumerable.Range(2, 8).Min(seed =>
    {
        var watch = Stopwatch.StartNew();
        var seconds = BoutRun.Play(folder, seed, new(1001, 5), new(1006, 5)).Seconds;
        return watch.Elapsed.TotalMilliseconds / seconds;
    });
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

/// <summary>Whoever looks for lost time with <c>--profile</c> sees what these figures see.</summary>
public sealed class ProfilerError : BoutFigure
{
    public override string Name => "the profiler's tick of a match, % off";
    public override double Limit => 10;

    protected override double Measure(string folder)
    {
        var (ticks, first, last, profiled) = (0, 0L, 0L, 0.0);
        BoutRun.Play(folder, 2, new(1001, 5), new(1006, 5), watch: () =>
        {
            if (ticks++ == 0)
            {
                CodeProfiler.Watch(CodeProfiler.Watching.Steps);
                first = Stopwatch.GetTimestamp();
            }
            last = Stopwatch.GetTimestamp();
            if (CodeProfiler.Find(GameLoop.Frame) is { iterations: > 0 } frame)
                profiled = frame.totalMilliseconds / frame.iterations;
        });
        return Math.Abs(profiled / (Stopwatch.GetElapsedTime(first, last).TotalMilliseconds / (ticks - 1)) - 1) * 100;
    }
}

/// <summary>That a match can be watched again does not slow it.</summary>
public sealed class RecordingCost : BoutFigure
{
    public override string Name => "a recorded bout, % longer than one without a record";
    public override double Limit => 5;

    protected override double Measure(string folder)
    {
        // Both fight the same bout, so that each frame has its twin. The quickest of some runs counts: whatever else the machine does only slows some.
        var (recorded, bare) = (new List<long>(), new List<long>());
        for (var run = 0; run < 12; run++)
        {
            Take(recorded, keepsRecord: true);
            Take(bare, keepsRecord: false);
        }
        return (((double)recorded.Sum() / bare.Sum()) - 1) * 100;

        void Take(List<long> quickest, bool keepsRecord)
        {
            var (frame, start) = (0, 0L);
            BoutRun.Play(folder, static () => (new(1001, 5), new(1006, 5)), seed: 2, keepsRecord: keepsRecord, watch: () =>
            {
                // The hall opens before the first frame, which has nothing to do with records.
                var time = frame == 0 ? 0 : Stopwatch.GetTimestamp() - start;
                if (frame == quickest.Count)
                    quickest.Add(time);
                quickest[frame] = Math.Min(quickest[frame], time);
                (frame, start) = (frame + 1, Stopwatch.GetTimestamp());
            });
        }
    }
}

/// <summary>It rides on the request for the result, packed as that is: its text is seven times as long, and nobody waits for that.</summary>
public sealed class RecordSize : BoutFigure
{
    public override string Name => "the packed record of a bout, KB";
    public override double Limit => 25;

    protected override double Measure(string folder) => Enumerable.Range(0, 5).Max(seed => WWWUtil.Serialize(JsonMapper.ToJson(RecordedBout.Fight(folder, seed).Record)).Length) / 1000.0;
}

/// <summary>A garbage collection never holds up a round for as long as a frame.</summary>
public sealed class BoutPause : BoutFigure
{
    public override string Name => "the longest garbage collection in a round, ms";
    public override double Limit => 1000 / 60.0;

    protected override double Measure(string folder)
    {
        var (longest, seen) = (TimeSpan.Zero, GC.CollectionCount(0));
        BoutRun.Play(folder, 2, new(1001, 5), new(1006, 5), watch: () =>
        {
            if (GC.CollectionCount(0) is var count && count == seen)
                return;
            seen = count;
            if (GameManager.rounding)
                foreach (var pause in GC.GetGCMemoryInfo(GCKind.Any).PauseDurations)
                    longest = pause > longest ? pause : longest;
        });
        return longest.TotalMilliseconds;
    }
}

/// <summary>The hands feel the boxer: the frame after the one that reads a key shows him move.</summary>
public sealed class PressDelay : BoutFigure
{
    public override string Name => "from a press to the first changed pose, frames";
    public override double Limit => 1;

    protected override double Measure(string folder)
    {
        int? passed = null;
        var isOver = false;
        BoutRun.Play(folder, 2, new(1001, 5), new(1006, 5), seconds: 30, watch: () =>
        {
            var boxer = GameManager.player!;
            if (passed == null)
            {
                if (!GameManager.rounding || boxer.curState != BoxerState.Idle)
                    return;
                ((ScriptedInput)Backend.input).Press(Key.A);
                passed = -1;
            }
            else if (!isOver)
            {
                passed++;
                isOver = boxer.sceneObject.Get<ClipPlayer>()!["Jab_L"] is { enabled: true, time: > 0, weight: > 0 };
            }
        });
        return isOver ? passed!.Value : double.PositiveInfinity;
    }
}
