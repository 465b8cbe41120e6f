using System.Collections;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Measures pieces of code: whoever wonders puts <see cref="Begin"/> and <see cref="End"/> around them. Every five seconds a table says what
/// each took, over the picture, and without a window in the log. <see cref="Watch"/> measures the parts of every frame by itself.
/// </summary>
public sealed class CodeProfiler : SceneComponent
{
    const int COL_WIDTH = 10, MS_PER_SAMPLE = 5000;

    /// <summary>Letters of a label.</summary>
    const int LabelWidth = 26;

    /// <summary>So many rows fit on the screen: the dearest.</summary>
    const int MostRows = 18;

    static readonly string headerFormat = $"{{0,-{LabelWidth}}}{{1,{COL_WIDTH}}}{{2,{COL_WIDTH}}}{{3,{COL_WIDTH}}}{{4,{COL_WIDTH}}}\n";
    static readonly string recordFormat = $"{{0,-{LabelWidth}}}{{1,{COL_WIDTH}:0.000%}}{{2,{COL_WIDTH}:0.000ms}}{{3,{COL_WIDTH}:0.000}}{{4,{COL_WIDTH}:0.000ms}}\n";

    /// <summary>Left edge of each column on the screen.</summary>
    static readonly int[] _columns = [0, 190, 270, 350, 430];

    static readonly OrderedDictionary<string, ProfilerRecording> recordings = [];
    static readonly Stack<(ProfilerRecording what, long start)> stack = [];
    static CodeProfiler? instance;

    readonly Stopwatch stopwatch = new();
    readonly Vector4 displayRect = new(10, 10, 520, 60 + 20 * (MostRows + 1));

    /// <summary>The cells of the last table, row by row.</summary>
    List<string[]> displayText = [["Taking initial readings..."]];
    int frameCount;

    /// <summary>What one label took since the last table.</summary>
    public sealed class ProfilerRecording
    {
        public double totalMilliseconds { get; internal set; }
        public int iterations { get; internal set; }
    }

    /// <summary>What the loop measures by itself.</summary>
    public enum Watching { Nothing, Steps, Components }

    public static Watching watching { get; private set; }

    /// <param name="what">The steps of a frame, or each kind of component in them.</param>
    public static void Watch(Watching what)
    {
        watching = what;
        if (what != Watching.Nothing)
            Start();
    }

    /// <summary>None where nobody measured it.</summary>
    public static ProfilerRecording? Find(string id) => recordings.GetValueOrDefault(id);

    public static void Begin(string? id)
    {
        Start();
        id = string.IsNullOrEmpty(id) ? "<null>" : id;
        if (!recordings.TryGetValue(id, out var recording))
            recordings.Add(id, recording = new());
        recording.iterations++;
        stack.Push((recording, Stopwatch.GetTimestamp()));
    }

    /// <summary>Of the piece that began last. What has not begun can't end.</summary>
    public static void End()
    {
        if (stack.TryPop(out var open))
            open.what.totalMilliseconds += Stopwatch.GetElapsedTime(open.start).TotalMilliseconds;
    }

    /// <summary>Of a step of the loop, until the end of the block; nothing unless somebody watches them.</summary>
    internal static Measured Step(string name)
    {
        var isWatched = watching == Watching.Steps;
        if (isWatched)
            Begin(name);
        return new(isWatched);
    }

    internal readonly ref struct Measured(bool hasBegun)
    {
        public void Dispose()
        {
            if (hasBegun)
                End();
        }
    }

    protected override void Started() => StartRoutine(Sample());

    protected override void Destroyed()
    {
        if (ReferenceEquals(instance, this))
            (instance, watching) = (null, Watching.Nothing);
        recordings.Clear();
        stack.Clear();
    }

    protected override void DrawOverlay()
    {
        var ground = displayRect with { W = 50 + 20 * displayText.Count };
        ScreenOverlay.Fill(ground, new(0, 0, 0, 0.6f));
        ScreenOverlay.Box(ground, "Code Profiler");
        for (var row = 0; row < displayText.Count; row++)
            for (var cell = 0; cell < displayText[row].Length; cell++)
                ScreenOverlay.Label(new(displayRect.X + 8 + _columns[cell], displayRect.Y + 34 + 20 * row, displayText[row].Length == 1 ? 400 : 180, 20), displayText[row][cell]);
    }

    static void Start()
    {
        if (instance != null)
            return;
        instance = new SceneObject("__Profiler__").Add<CodeProfiler>();
        instance.sceneObject.KeepThroughLoads();
    }

    static string Say(string format, params ReadOnlySpan<object?> values) => string.Format(CultureInfo.InvariantCulture, format, values);

    IEnumerator Sample()
    {
        while (true)
        {
            stopwatch.Restart();
            for (frameCount = 0; stopwatch.ElapsedMilliseconds < MS_PER_SAMPLE || GameLoop.isBetweenPictures; frameCount += GameLoop.isBetweenPictures ? 0 : 1)
                yield return null;
            Tell(stopwatch.Elapsed.TotalMilliseconds, frameCount);
        }
    }

    void Tell(double time, int frames)
    {
        var least = recordings.Values.Select(one => one.totalMilliseconds).OrderDescending().ElementAtOrDefault(MostRows - 1);
        var rows = recordings.Where(one => one.Value.iterations > 0 && one.Value.totalMilliseconds >= least)
            .Select(one => (one.Key, one.Value.totalMilliseconds / time, one.Value.totalMilliseconds / frames, (double)one.Value.iterations / frames,
                one.Value.totalMilliseconds / one.Value.iterations))
            .ToList();
        var head = Say("Avg frame time: {0:0.#}ms, {1:0.#}fps", time / frames, 1000 * frames / time);
        displayText =
        [
            [head], ["Label", "Total", "MS/frame", "Calls/fra", "MS/call"],
            .. rows.Select(row => new[] { row.Key, Say("{0:0.000%}", row.Item2), Say("{0:0.000ms}", row.Item3), Say("{0:0.000}", row.Item4), Say("{0:0.000ms}", row.Item5) }),
        ];
        if (GameLoop.isHeadless)
            Log.Info($"{head}\n{Say(headerFormat, "Label", "Total", "MS/frame", "Calls/fra", "MS/call")}"
                + string.Concat(rows.Select(row => Say(recordFormat, row.Key, row.Item2, row.Item3, row.Item4, row.Item5))));
        foreach (var recording in recordings.Values)
            (recording.totalMilliseconds, recording.iterations) = (0, 0);
    }
}
