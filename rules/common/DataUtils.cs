namespace Rules.Common;

public static class DataUtils
{
    /// <summary>The date of a tick count, to the nearest thousandth of a second.</summary>
    public static DateTime TickToDateTime(long tick) =>
        new((tick + TimeSpan.TicksPerMillisecond / 2) / TimeSpan.TicksPerMillisecond * TimeSpan.TicksPerMillisecond);
}
