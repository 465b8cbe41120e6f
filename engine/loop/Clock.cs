namespace Engine;

/// <summary>The engine's clocks: engine time, which <see cref="scale"/> slows and stops, and real time, which always runs. In seconds.</summary>
public static class Clock
{
    public const float fixedStep = 0.02f;

    static readonly float[] _lastDeltas = new float[8];

    static DateTime _date = DateTime.UtcNow;
    static double _pace = 1;

    /// <summary>Since when the date goes with the system's clock; null while it goes with the steps.</summary>
    static DateTime? _systemStart = DateTime.UtcNow;

    /// <summary>Engine time since the start.</summary>
    public static float time => (float)exactTime;

    /// <summary>Engine time of this frame.</summary>
    public static float delta { get; private set; }

    /// <summary>Speed of engine time: 1 is real, 0 stands.</summary>
    public static float scale { get; set; } = 1;

    public static double realTime { get; private set; }
    public static float realDelta { get; private set; }

    /// <summary>
    /// The date. Who steps the loop by hand moves it with the steps, as all clocks. Only a loop that runs by itself follows the system,
    /// whose clock goes on while the device sleeps.
    /// </summary>
    public static DateTime utcNow => _date + _pace * (_systemStart is { } start ? DateTime.UtcNow - start : TimeSpan.FromSeconds(realTime));

    /// <summary>Engine time that the fixed steps have reached.</summary>
    public static float fixedTime => (float)(_fixedSteps * (double)fixedStep);

    /// <summary>Mean engine time of the last eight frames.</summary>
    public static float smoothDelta { get; private set; }

    /// <summary>Number of this frame, from 1.</summary>
    public static int frame { get; private set; }

    /// <summary>Frames a second that the loop aims at.</summary>
    public static int targetFrameRate { get; set; } = 30;

    /// <summary>Pictures that the machine draws in a second, of late; 0 while somebody steps the loop by hand.</summary>
    public static float pictureRate { get; internal set; }

    internal static double exactTime { get; private set; }
    static long _fixedSteps;

    /// <summary>Lets some time pass at once. Only the date moves.</summary>
    public static void SkipTime(TimeSpan time) => _date += time;

    /// <param name="start">The date of the first frame.</param>
    /// <param name="pace">How much faster than the clocks it moves.</param>
    internal static void Begin(DateTime start, double pace)
    {
        (_date, _pace, _systemStart) = (start, pace, null);
        exactTime = 0;
        realTime = 0;
        _fixedSteps = 0;
        frame = 0;
        delta = 0;
        realDelta = 0;
        smoothDelta = 0;
        scale = 1;
        targetFrameRate = 30;
        pictureRate = 0;
        Array.Clear(_lastDeltas);
    }

    /// <summary>From now on the date goes with the system's clock.</summary>
    internal static void FollowSystem()
    {
        var now = utcNow;
        (_date, _systemStart) = (now, DateTime.UtcNow);
    }

    /// <param name="passed">What the real clock counts.</param>
    /// <param name="counted">What the frame counts for.</param>
    internal static void Advance(float passed, float counted)
    {
        realTime += passed;
        realDelta = counted;
        delta = counted * Math.Max(0, scale);
        exactTime += delta;

        _lastDeltas[frame++ % _lastDeltas.Length] = delta;
        var sum = 0f;
        foreach (var one in _lastDeltas)
            sum += one;
        smoothDelta = sum / Math.Min(frame, _lastDeltas.Length);
    }

    /// <summary>Whether another fixed step is due; it is counted with that.</summary>
    internal static bool NextFixedStep()
    {
        // The sum of many short frames may lie a hair below the step that it should reach.
        if ((_fixedSteps + 1) * (double)fixedStep > exactTime + 1e-6)
            return false;
        _fixedSteps++;
        return true;
    }
}
