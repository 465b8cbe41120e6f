namespace Game.Features.Matches.Promoter;

/// <summary>The promoter looks for an opponent, or has found one.</summary>
public sealed class PromoterMatchAlarm() : AlarmSource(AlarmSequenceManager.eStatusType.PromoterMatch)
{
    const int Found = 3;

    public override bool IsActive(AlarmSequenceStatusNode state) => PromoterMatchManager.instance.IsAlarmSequenceStatusDataActivated(state.Status);

    public override string? GetNotice(AlarmSequenceStatusNode state) => state.Status == Found ? AlarmSequenceStatusNode.NOTICE_MARK : null;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => state.Status == Found ? Until(PromoterMatchManager.instance.matchInfo?.MatchLimitTime) : null;

    public override object[] GetDetail(AlarmSequenceStatusNode state) => [PromoterMatchManager.instance.GetLeftCount()];

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => [PromoterMatchManager.instance.GetLeftCount(), PromoterMatchManager.instance.OpponentData?.Name ?? ""];
}
