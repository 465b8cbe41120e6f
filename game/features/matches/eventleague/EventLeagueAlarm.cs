namespace Game.Features.Matches.Eventleague;

/// <summary>What runs for some days only: the ladder of the week, or the event mode that the row names.</summary>
public sealed class EventLeagueAlarm() : AlarmSource(AlarmSequenceManager.eStatusType.EventModeMatch)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => ContentsUnlock.IsUnlock("EventMode")
        && (state.Parameter1 > 0 ? EventModeManager.instance.IsAlarmSequenceStatusDataActivated(state.Status, state.Parameter1) : EventLeagueManager.instance.selectedEventLeagueInfo != null);

    public override string? GetNotice(AlarmSequenceStatusNode state) => state.Parameter1 > 0
        ? EventModeManager.instance.FindRunning(state.Parameter1) is { IsExistGetReward: true } ? AlarmSequenceStatusNode.NOTICE_NEW : null
        : EventLeagueManager.instance.EventProgress.Count == 0 ? AlarmSequenceStatusNode.NOTICE_NEW : null;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) =>
        Until(state.Parameter1 > 0 ? EventModeManager.instance.FindRunning(state.Parameter1)?.FINISH_TIME : EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate);

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => [EventLeagueManager.instance.eventLeagueName];
}
