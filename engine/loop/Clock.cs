namespace Engine;

/// <summary>The engine's clocks: engine time, which <see cref="scale"/> slows and stops, and real time, which always runs. In seconds.</summary>
public static partial class Clock
{
    /// <summary>Length of a fixed step.</summary>
    public const float fixedStep = 0.02f;

    /// <summary>Engine time since the start.</summary>
    public static float time => (float)exactTime;

    /// <summary>Engine time of this frame.</summary>
    public static float delta { get; internal set; }

    /// <summary>Speed of engine time: 1 is real, 0 stands.</summary>
    public static float scale { get; set; } = 1;

    public static double realTime { get; internal set; }
    public static float realDelta { get; internal set; }

    /// <summary>The date. Without a window it moves by the steps alone, as all clocks do.</summary>
    public static DateTime utcNow => throw new NotImplementedException();

    /// <summary>Engine time that the fixed steps have reached.</summary>
    public static float fixedTime => (float)(fixedSteps * (double)fixedStep);

    /// <summary>Mean length of the last eight frames, in engine time.</summary>
    public static float smoothDelta { get; internal set; }

    /// <summary>Number of this frame, from 1.</summary>
    public static int frame { get; internal set; }

    /// <summary>Frames a second that the loop aims at.</summary>
    public static int targetFrameRate { get; set; } = 30;

    internal static double exactTime { get; set; }
    internal static long fixedSteps { get; set; }
}
