namespace Game.Features.Leagues.Promotion;

/// <summary>A series for the next league runs.</summary>
public sealed class LeagueUpAlarm() : AlarmSource(AlarmSequenceManager.eStatusType.LeagueUpMatch)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => LeagueUpManager.Instance is { IS_PLAYING: true, series: not null };

    public override string GetNotice(AlarmSequenceStatusNode state) => AlarmSequenceStatusNode.NOTICE_NEW;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => Until(LeagueUpManager.Instance.RemainTime);
}
