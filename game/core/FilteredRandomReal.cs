namespace Game.Core;

/// <summary>Numbers from 0 to 1 that neither cluster nor rise or fall for long.</summary>
public class FilteredRandomReal
{
    const int RandMax = 32767;
    const int OVER_CONSTRAINED_MAX_LOOPS = 50;

    readonly float[] m_hist = [0.9f, 0.3f, 0.1f, 0.4f, 0.6f];

    /// <summary>Supplies the first digit.</summary>
    readonly FilteredRandomRange m_filteredRandomRange = new();

    public float Next()
    {
        Array.Copy(m_hist, 1, m_hist, 0, m_hist.Length - 1);
        for (var i = 0; i < OVER_CONSTRAINED_MAX_LOOPS; i++)
        {
            var digit = m_filteredRandomRange.Next(10);
            m_filteredRandomRange.repeatingRunLength = 2;
            m_hist[^1] = Math.Min(1, (digit + RandomSource.main.Range(0, RandMax) * (1f / (RandMax - 1))) * 0.1f);
            if (!IsNoticed(m_hist))
                break;
        }

        return m_hist[^1];
    }

    /// <summary>Whether the last of five numbers is too like the ones before, or goes on with their climb or fall.</summary>
    internal static bool IsNoticed(float[] numbers)
    {
        float v = numbers[4], a = numbers[3], b = numbers[2], c = numbers[1], d = numbers[0];
        var cluster = Math.Abs(a - b) <= 0.1f && Math.Abs(v - b) <= 0.1f && Math.Abs(v - a) <= 0.1f;
        return cluster || Math.Abs(v - a) <= 0.02f || (v > a && a > b && b > c && c > d) || (v < a && a < b && b < c && c < d);
    }
}
