namespace Game.Platform.Events;

/// <summary>Weeks of the leagues and of the clans, counted from 1 at their first day.</summary>
public static class GameCustomDataService
{
    public static readonly IntentKey<long> WEEK_INDEX_BASE_DATETIME = new();

    /// <summary>The first day of the leagues; none before the login.</summary>
    static DateTime? _leagueBase;

    /// <summary>When the next week of the leagues begins.</summary>
    public static DateTime NextWeekDateTime => StartOfNext(_leagueBase ?? DateTime.MinValue);

    public static DateTime NextClanWeekDateTime => StartOfNext(GameCustomTable.Instance.GetClanWeekIndexBaseDateTime());

    public static void Init(Intent it) =>
        _leagueBase = it.Get(WEEK_INDEX_BASE_DATETIME) is > 0 and var ticks ? new DateTime(ticks) : null;

    /// <summary>0 before the first week, and while nobody knows when that is.</summary>
    static int WeekFrom(DateTime first) =>
        first == DateTime.MinValue || CommonUtil.UTCNow < first ? 0 : (CommonUtil.GetElapsTime(first).Days / 7) + 1;

    static DateTime StartOfNext(DateTime first) => first.AddDays(7 * WeekFrom(first));
}
