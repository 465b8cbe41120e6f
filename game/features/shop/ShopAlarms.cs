using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Shop;

/// <summary>A group of offers that are gone soon.</summary>
public sealed class OfferAlarm() : AlarmSource(eStatusType.CRMGroup)
{
    /// <summary>The first state tells of an offer only while it is young.</summary>
    public override bool IsActive(AlarmSequenceStatusNode state) =>
        (state.Status != 1 || CommonUtil.GetElapsTime(state.AlarmDateTime).TotalSeconds < (double)ConstantTable.Instance[ConstantsType.SaleStartGuideProductMaintainTime])
        && AccountDataManager.WealthData?.IsAlarmSequenceStatusDataActivated(state.Status, state.Parameter1) == true;

    public override string? GetNotice(AlarmSequenceStatusNode state) => state.Status != 2 && !state.IsSeen ? AlarmSequenceStatusNode.NOTICE_NEW : null;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => Until(AccountDataManager.WealthData?.GetCrmInfo(state.Parameter1)?.expired_date);

    public override Intent MakeIntent(AlarmSequenceStatusNode state) => new() { { UIOfferPopup.CRMTargetID, state.Parameter1 }, { UIOfferPopup.CRMIDList, state.Parameter2List } };
}

/// <summary>The club, and its gift of today.</summary>
public sealed class SubscriptionAlarm() : AlarmSource(eStatusType.SubScription)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => SubscriptionManager.IsAlarmSequenceStatusDataActivated(state.Status);

    public override string? GetNotice(AlarmSequenceStatusNode state) => SubscriptionManager.NeedShowAlarmSequenceNotice() ? AlarmSequenceStatusNode.NOTICE_MARK_NEW : null;

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => [Text(SubscriptionManager.IsRemainingReceptibleReward() ? "Alarm_Club_Gift" : "Alarm_Club_Always")];
}
