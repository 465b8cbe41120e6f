namespace Game.Platform.Events;

public enum eEventType
{
    INVALID_EVENT = 0,
    ARCADE_GOLD_RATE = 1,
    ARCADE_EXP_RATE = 2,
    SURVIVAL_GOLD_RATE = 3,
    SURVIVAL_EXP_RATE = 4,
    CHAMPION_LEAGUE_GOLD_RATE = 5,
    CHAMPION_LEAGUE_EXP_RATE = 6,
    GLOVE_UPGRADE_RATE_POWER_JAB = 7,
    GLOVE_UPGRADE_RATE_POWER_HOOK = 8,
    GLOVE_UPGRADE_RATE_UPPERCUT = 9,
    GLOVE_UPGRADE_RATE_HP = 10,
    GLOVE_UPGRADE_RATE_MEGAPUNCH = 11,
    STAMINA_FREE_ARCADE_MATCH = 12,
    STAMINA_FREE_CHAMPION_LEAGUE = 13,
    STAMINA_FREE_REVENGE_MATCH = 14,
    STAMINA_FREE_SURVIVAL_MATCH = 15,
    STAMINA_FREE_RANKER_MATCH = 16,
    TRAINING_TIME_RATE = 17,
    COACH_EMPLOY_DISCOUNT_RATE = 18,
    ALBA_GOLD_RATE = 19,
    ALBA_TIME_RATE = 20,
    SKILL_UPGRADE_TIME_RATE = 21,
}

/// <summary>What an event changes now, and until when.</summary>
public sealed record EventItem(eEventType type, int eventId, string eventValue, int subType)
{
    public DateTime eventTime { get; init; }

    /// <summary>Two that change the same are one, whenever they end.</summary>
    public bool Equals(EventItem? other) =>
        other != null && (type, eventId, eventValue, subType) == (other.type, other.eventId, other.eventValue, other.subType);

    public override int GetHashCode() => HashCode.Combine(type, eventId, eventValue, subType);
}

/// <summary>The events that the login brought.</summary>
public sealed class QuorinsEvent : QuorinsBase<QuorinsEvent>
{
    public static readonly IntentKey<List<InGameEventInfo>> INGAME_EVENT_LIST = new();

    List<InGameEventInfo> eventList = [];

    public List<EventItem> nowEvents { get; private set; } = [];

    public override void Init(Intent? it)
    {
        eventList = it?.Get(INGAME_EVENT_LIST) ?? [];
        eventList.Sort((a, b) => a.GetRemainTime().CompareTo(b.GetRemainTime()));
        nowEvents = [];
        base.Init(it);
    }

    /// <summary>True from that very moment on.</summary>
    public static bool IsExpired(DateTime utcTime) => utcTime <= CommonUtil.UTCNow;
}

/// <summary>When an event runs. All times are the server's.</summary>
public static class QuorinsEventExtention
{
    static readonly TimeSpan AllDayEndTime = new(23, 59, 59);

    public static bool CheckValid(this InGameEventInfo info) => CommonUtil.IsInTime(info.StartDate, info.EndDate);

    public static bool IsAllDay(this InGameEventInfo info) => info.StartTime == TimeSpan.Zero && info.EndTime == AllDayEndTime;

    public static bool IsEveryDay(this InGameEventInfo info) => Enum.GetValues<DayOfWeek>().All(info.EnableDaysofWeek.GetValueOrDefault);

    public static bool CheckActive(this InGameEventInfo info)
    {
        var today = CommonUtil.UTCNow.Date;
        return info.CheckValid()
            && info.EnableDaysofWeek.GetValueOrDefault(today.DayOfWeek)
            && (info.IsAllDay() || CommonUtil.IsInTime(today + info.StartTime, today + info.EndTime));
    }

    /// <summary>Until the event ends, or at least for today; nothing while it does not run.</summary>
    public static TimeSpan GetRemainTime(this InGameEventInfo? info)
    {
        if (info == null || !info.CheckActive())
            return TimeSpan.Zero;

        var end = info.IsAllDay() && info.IsEveryDay() ? info.EndDate : CommonUtil.UTCNow.Date + info.EndTime;
        return CommonUtil.GetRemainTime(end);
    }
}
