namespace Engine;

/// <summary>The engine's clocks: engine time, which <see cref="scale"/> slows and stops, and real time, which always runs. In seconds.</summary>
public static class Clock
{
    /// <summary>Length of a fixed step.</summary>
    public const float fixedStep = 0.02f;

    static readonly float[] _lastDeltas = new float[8];
    static DateTime? _utcStart;

    /// <summary>Engine time since the start.</summary>
    public static float time => (float)exactTime;

    /// <summary>Engine time of this frame.</summary>
    public static float delta { get; private set; }

    /// <summary>Speed of engine time: 1 is real, 0 stands.</summary>
    public static float scale { get; set; } = 1;

    public static double realTime { get; private set; }
    public static float realDelta { get; private set; }

    /// <summary>The date. Without a window it moves by the steps alone, as all clocks do.</summary>
    public static DateTime utcNow => _utcStart?.AddSeconds(realTime) ?? DateTime.UtcNow;

    /// <summary>Engine time that the fixed steps have reached.</summary>
    public static float fixedTime => (float)(_fixedSteps * (double)fixedStep);

    /// <summary>Mean engine time of the last eight frames.</summary>
    public static float smoothDelta { get; private set; }

    /// <summary>Number of this frame, from 1.</summary>
    public static int frame { get; private set; }

    /// <summary>Frames a second that the loop aims at.</summary>
    public static int targetFrameRate { get; set; } = 30;

    internal static double exactTime { get; private set; }
    static long _fixedSteps;

    /// <param name="utcStart">The date from which the steps count; null: that of the system.</param>
    internal static void Begin(DateTime? utcStart)
    {
        _utcStart = utcStart;
        (exactTime, realTime, _fixedSteps, frame) = (0, 0, 0, 0);
        (delta, realDelta, smoothDelta, scale, targetFrameRate) = (0, 0, 0, 1, 30);
        Array.Clear(_lastDeltas);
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
