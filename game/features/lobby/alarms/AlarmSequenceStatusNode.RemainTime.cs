namespace Game.Features.Lobby.Alarms;

/// <summary>How much time is left, written into the second line of the title. True: it is over, and nothing was written.</summary>
public sealed partial class AlarmSequenceStatusNode
{
    public bool SetSeasonPassRemainTime(UILabel label) => SetRemainTime(label, SeasonPassManager.instance.GetSeasonPassEnd(Parameter1, withStayPeriod: Status == 4));

    public bool SetMissionPassRemainTime(UILabel label) => SetRemainTime(label, MissionPassManager.instance.MissionPassList?.SeasonPassEndDate);

    public bool SetLeagueUpMatchRemainTime(UILabel label) => SetRemainTime(label, LeagueUpManager.Instance.RemainTime);

    public bool SetCRMGroupRemainTime(UILabel label) => SetRemainTime(label, AccountDataManager.WealthData?.GetCrmInfo(Parameter1)?.expired_date);

    public bool SetEventModeMatchRemainTime(UILabel label) => SetRemainTime(label, EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate);

    public bool SetEventInfoTractionRemainTime(UILabel label) => SetRemainTime(label, SpecialDay?.EventEndTime);

    public bool SetPromoterMatchRemainTime(UILabel label) => SetRemainTime(label, PromoterMatchManager.instance.matchInfo?.MatchLimitTime);

    public bool SetStaffRemainTime(UILabel label) => SetRemainTime(label, TargetStaff is { } staff ? StaffManager.instance.GetBonusExpireTimeOfType(staff.StaffOptionType) : null);

    public bool SetFriendInviteRemainTime(UILabel label) => SetRemainTime(label, InviteLinkTool.Instance.expireTime);

    bool SetRemainTime(UILabel label, DateTime? end)
    {
        if (end is not { } moment || CommonUtil.IsExpired(moment))
            return true;

        label.text = StringTable.Instance.Format(IconDescStringID, CommonUtil.GetRemainTime(moment).ToString(1)) ?? "";
        return false;
    }
}
