using System.Diagnostics;
using Engine;

namespace Desktop;

/// <summary>How long the program took until its first frame, and how long each hall of the league takes to load.</summary>
public sealed class LoadingStage : IStage
{
    public string Name => "loading";

    public void Open()
    {
        Dummy.Ground();
        new SceneObject("Loading").Add<LoadingProfile>();
    }
}

/// <summary>Shows one hall after the other, and what each cost.</summary>
public sealed class LoadingProfile : SceneComponent
{
    static readonly string[] _halls = ["Stage_TanneryHall", "Stage_DockSeven", "Stage_TheOldOpera", "Stage_GlassHouse"];

    readonly SceneObject?[] stages = new SceneObject?[_halls.Length];
    readonly double[] _times = new double[_halls.Length];
    double loadingTime;
    int selected = -1;

    protected override void Started()
    {
        using var program = Process.GetCurrentProcess();
        loadingTime = (Clock.utcNow - program.StartTime.ToUniversalTime()).TotalSeconds;
        Select(0);
    }

    protected override void DrawOverlay()
    {
        ScreenOverlay.Label(new(40, 40, 300, 20), $"Total Time: {loadingTime:0.00}");
        if (ScreenOverlay.Button(new(40, 70, 200, 40), "CHANGE"))
            Select((selected + 1) % stages.Length);
        ScreenOverlay.Label(new(40, 120, 400, 20 * _halls.Length), string.Join('\n', _halls.Index().Where(hall => stages[hall.Index] != null)
            .Select(hall => $"{(hall.Index == selected ? "> " : "")}{hall.Item}: {_times[hall.Index]:0} ms")));
    }

    /// <summary>A hall is loaded when it is first chosen; the others wait, hidden.</summary>
    void Select(int index)
    {
        selected = index;
        if (stages[index] == null)
        {
            var start = Stopwatch.GetTimestamp();
            stages[index] = Dummy.Load("scenes/" + _halls[index]).Copy(null, _halls[index]);
            _times[index] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        for (var i = 0; i < stages.Length; i++)
            stages[i]?.active = i == index;
    }
}
