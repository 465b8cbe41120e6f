namespace Engine;

/// <summary>
/// How much of the real time between two pictures the game counts. A machine that always draws slowly keeps time all the same; but when something
/// loads for a moment, the game stands for that moment instead of jumping.
/// </summary>
sealed class PictureTime
{
    /// <summary>Always counted, in seconds.</summary>
    public const float Short = 0.1f;

    /// <summary>Whoever sees two pictures in a second can't play, and needn't be hurried.</summary>
    const float Longest = 0.5f;

    readonly float[] _last = new float[9];
    int _next;

    /// <summary>How long a picture takes of late.</summary>
    public float usual { get; private set; }

    /// <param name="passed">Since the last picture.</param>
    public float Count(float passed)
    {
        _last[_next++ % _last.Length] = passed;
        Span<float> sorted = stackalloc float[_last.Length];
        _last.CopyTo(sorted);
        sorted.Sort();
        usual = sorted[sorted.Length / 2];
        return Math.Min(passed, Math.Clamp(2 * usual, Short, Longest));
    }
}
