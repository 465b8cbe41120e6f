/*
 * Tells for an alarm row whether it is active, what notice it bears, how long it lasts and what
 * its text needs. Parameter1 picks the source: a number above 0 means an event mode, otherwise the
 * ladder, and IsActive and GetRemainTime look for a boss first. It keeps no state and reads the
 * managers at each call.
 */
namespace Game.Features.Matches.Eventleague;

/// <summary>What runs for some days only: the ladder of the week, or the event mode or boss that the row names.</summary>
public sealed class EventLeagueAlarm() : AlarmSource(AlarmSequenceManager.eStatusType.EventModeMatch)
{
    /// <summary>
    /// The boss comes first and does not depend on EventModeManager.IsOpen, as the other two do. A
    /// ladder without an end date compares as false and is not active.
    /// </summary>
    public override bool IsActive(AlarmSequenceStatusNode state) => IsBoss(state) ? BossBattleManager.instance.IsAlarmSequenceStatusDataActivated(state.Status, state.Parameter1)
        : EventModeManager.IsOpen
        && (state.Parameter1 > 0
            ? EventModeManager.instance.IsAlarmSequenceStatusDataActivated(state.Status, state.Parameter1)
            : EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate > Constants.UTCNow);

    /// <summary>
    /// An event mode is marked while IsExistGetReward is true, the ladder while the player has
    /// beaten nobody on it.
    /// </summary>
    public override string? GetNotice(AlarmSequenceStatusNode state) => state.Parameter1 > 0
        ? EventModeManager.instance.FindRunning(state.Parameter1) is { IsExistGetReward: true } ? AlarmSequenceStatusNode.NOTICE_NEW : null
        : EventLeagueManager.instance.EventProgress.Count == 0 ? AlarmSequenceStatusNode.NOTICE_NEW : null;

    /// <summary>
    /// The same choice of source as in IsActive, so that the time belongs to what is shown as
    /// active. A source that is not found passes null to Until.
    /// </summary>
    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => Until(IsBoss(state) ? BossBattleManager.instance.Season?.end_date
        : state.Parameter1 > 0 ? EventModeManager.instance.FindRunning(state.Parameter1)?.FINISH_TIME : EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate);

    static bool IsBoss(AlarmSequenceStatusNode state) => BossBattleTable.Instance.GetBossBattleListDataDict().ContainsKey(state.Parameter1);

    /// <summary>Tasks that are done, and all; of the ladder its name.</summary>
    public override object[] GetSpeech(AlarmSequenceStatusNode state) => EventModeManager.instance.FindRunning(state.Parameter1)?.MissionList is { } tasks
        ? [tasks.Count(task => task.IsDone), tasks.Count] : [EventLeagueManager.instance.eventLeagueName];
}
