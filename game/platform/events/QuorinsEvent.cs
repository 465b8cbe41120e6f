namespace Game.Platform.Events;

/// <summary>Whether the server's times have come. What runs on some days of the week stands in the records of the login: see the server's SpecialDays.</summary>
public static class QuorinsEvent
{
    /// <summary>True from that very moment on.</summary>
    public static bool IsExpired(DateTime utcTime) => utcTime <= CommonUtil.UTCNow;
}
