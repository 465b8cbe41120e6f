using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Events;

/// <summary>Calendars of visits, and tickets that wait to be used.</summary>
public sealed class EventAlarm() : AlarmSource(eStatusType.Event)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => AchievementManager.instance.KnowsHisWay && EventManager.instance.IsAlarmSequenceStatusDataActivated(state.Status);

    public override string? GetNotice(AlarmSequenceStatusNode state) =>
        EventManager.instance.IsShowAlarmSequenceNotice(state.Status) ? AlarmSequenceStatusNode.NOTICE_NEW : null;

    /// <summary>Tickets of today, and how many there can be.</summary>
    public override object[] GetDetail(AlarmSequenceStatusNode state) =>
        [EventManager.instance.tkEventMyInfo?.today_ticket ?? 0, EventManager.instance.tkEventInfo?.TodayMax_Count ?? 0];

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => GetDetail(state);
}

/// <summary>A special day.</summary>
public sealed class SpecialDayAlarm() : AlarmSource(eStatusType.EventInfoTraction)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => AchievementManager.instance.KnowsHisWay && EventTractionDataManager.instance.SpecialDay != null;

    public override string? GetNotice(AlarmSequenceStatusNode state) => state.IsSeen ? null : AlarmSequenceStatusNode.NOTICE_NEW;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => EventTractionDataManager.instance.GetAlarmSequenceRemainTime();

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => [Text(EventTractionDataManager.instance.SpecialDay?.TitleString ?? "")];
}

/// <summary>A match can be fought that is not always open.</summary>
public sealed class MatchScheduleAlarm() : AlarmSource(eStatusType.MatchSchedule)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => UIContentsShortCutPopup.IsContentsShortCutAvailable;
}
