namespace Game.Features.Matches.Eventleague;

/// <summary>A league that runs for some days only.</summary>
public sealed class EventLeagueAlarm() : AlarmSource(AlarmSequenceManager.eStatusType.EventModeMatch)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => ContentsUnlock.IsUnlock("EventMode") && EventLeagueManager.instance.selectedEventLeagueInfo != null;

    public override string? GetNotice(AlarmSequenceStatusNode state) => EventLeagueManager.instance.EventProgress.Count == 0 ? AlarmSequenceStatusNode.NOTICE_NEW : null;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => Until(EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate);

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => [EventLeagueManager.instance.eventLeagueName];
}
