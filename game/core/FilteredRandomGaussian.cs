namespace Game.Core;

/// <summary>Numbers from -1 to 1, most of them near 0, that neither cluster nor keep one sign for long.</summary>
public class FilteredRandomGaussian
{
    const int RandMax = 32767;

    readonly float[] m_hist = [0.9f, 0.3f, 0.6f, 0.4f, 0.8f];

    /// <summary>Numbers come in pairs; this is the one that waits.</summary>
    float? m_nextValue;

    public float Next()
    {
        Array.Copy(m_hist, 1, m_hist, 0, m_hist.Length - 1);
        do
            m_hist[^1] = Draw();
        while (m_hist.Skip(1).All(number => number < 0) || m_hist.Skip(1).All(number => number > 0) || FilteredRandomReal.IsNoticed(m_hist));
        return m_hist[^1];
    }

    float Draw()
    {
        if (m_nextValue is { } waiting)
        {
            m_nextValue = null;
            return waiting;
        }

        float x1, x2, s;
        do
        {
            x1 = Side();
            x2 = Side();
            s = x1 * x1 + x2 * x2;
        }
        while (s is >= 1 or 0);

        // The base-10 logarithm makes the bell narrower than usual, and 1.5 is tuned to that.
        var f = MathF.Sqrt(-2 * MathF.Log10(s) / s) / 1.5f;
        m_nextValue = Math.Clamp(x2 * f, -1, 1);
        return Math.Clamp(x1 * f, -1, 1);
    }

    static float Side() => 2f * RandomSource.main.Range(0, RandMax) * (1f / RandMax) - 1;
}
