namespace Game.Features.Lobby.Alarms;

/// <summary>How much time is left, written into the second line of the title. True: it is over, and nothing was written.</summary>
public sealed partial class AlarmSequenceStatusNode
{
    public bool SetSeasonPassRemainTime(UILabel label) => SetRemainTime(label, SeasonPassManager.instance.GetSeasonPassEnd(Parameter1, withStayPeriod: Status == 4));

    public bool SetMissionPassRemainTime(UILabel label) => SetRemainTime(label, MissionPassManager.instance.MissionPassList?.SeasonPassEndDate);

    public bool SetLeagueUpMatchRemainTime(UILabel label) => SetRemainTime(label, LeagueUpManager.Instance.RemainTime);

    public bool SetCRMGroupRemainTime(UILabel label) => SetRemainTime(label, AccountDataManager.WealthData?.GetCrmInfo(Parameter1)?.expired_date);

    public bool SetEventModeMatchRemainTime(UILabel label) => SetRemainTime(label, EventLeagueManager.instance.selectedEventLeagueInfo?.EventEndDate);

    public bool SetEventInfoTractionRemainTime(UILabel label) => SetRemainTime(label, EventTractionDataManager.instance.GetAlarmSequenceRemainTime());

    public bool SetTargetMissionRemainTime(UILabel label) => SetRemainTime(label, TargetMissionManager.Instance.GetMission(Parameter1)?.MissionAchievableTime);

    public bool SetPromoterMatchRemainTime(UILabel label) => SetRemainTime(label, PromoterMatchManager.instance.matchInfo?.MatchLimitTime);

    public bool SetStaffRemainTime(UILabel label) => SetRemainTime(label, TargetStaff is { } staff ? StaffManager.instance.GetBonusExpireTimeOfType(staff.StaffOptionType) : null);

    public bool SetFriendInviteRemainTime(UILabel label) => SetRemainTime(label, InviteLinkTool.Instance.expireTime);

    bool SetRemainTime(UILabel label, DateTime? end) => SetRemainTime(label, end is { } moment ? CommonUtil.GetRemainTime(moment) : TimeSpan.Zero);

    bool SetRemainTime(UILabel label, TimeSpan remaining)
    {
        if (remaining <= TimeSpan.Zero)
            return true;

        label.text = StringTable.Instance.Format(IconDescStringID, remaining.ToString(1)) ?? "";
        return false;
    }
}
