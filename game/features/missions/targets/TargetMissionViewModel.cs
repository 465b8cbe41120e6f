namespace Game.Features.Missions.Targets;

/// <summary>The missions of a target, for some days. A pass that can be bought pays each of them a second time.</summary>
public sealed class TargetMissionViewModel(TargetMissionListData row)
{
    public int TargetMissionID => row.TargetMission_ID;
    public string TargetMissionNameString => row.TargetMissionNameString;

    /// <summary>The pass in the store; none for lists without one.</summary>
    public int TargetMissionProductID => row.TargetMissionProductID;
    public string TargetMissionProductNameString => row.TargetMissionProductNameString;
    public string TargetMissionProductHelperImage => row.TargetMissionProductHelperImage;
    public string TargetMissionProductRewardImage => row.TargetMissionProductRewardImage;

    public bool HasPass => TargetMissionProductID > 0;

    /// <summary>The player has bought the pass.</summary>
    public bool IS_PURCHASED { get; private set; }

    /// <summary>The server says when it began, until when something counts, and until when rewards can be taken.</summary>
    public DateTime MissionStartTime { get; private set; } = DateTime.MaxValue;
    public DateTime MissionAchievableTime { get; private set; }
    public DateTime OperatingTime { get; private set; }

    public List<TargetMissiondataGroupNode> MissionGroupList { get; } = [];

    public bool IsTimeOver => CommonUtil.IsExpired(MissionAchievableTime);

    public bool IsActivated() => CommonUtil.IsInTime(MissionStartTime, OperatingTime);

    /// <summary>Something is left to take, or to do while it still counts.</summary>
    public bool IsUnfinished => IsActivated() && MissionGroupList.Exists(group => group.MissionList.Exists(mission =>
        mission.CanNormalReward() || mission.CanPassReward() || !IsTimeOver && !mission.IsFinished()));

    /// <summary>What the pass pays a second time. Once nothing counts any more, that is only what was done by then.</summary>
    public List<TargetMissiondataNode> PaidByPass => [.. MissionGroupList.SelectMany(group => group.MissionList).Where(mission => !IsTimeOver || mission.IsFinished())];

    /// <summary>It still adds something.</summary>
    public bool CanBuyPass => HasPass && !IS_PURCHASED && PaidByPass.Count > 0;

    public bool IsShowNotificationIcon() => MissionGroupList.Exists(group => group.IsShowNotificationIcon());

    public void Take(PublicTargetMissionData state)
    {
        IS_PURCHASED = state.purchased;
        (MissionStartTime, MissionAchievableTime, OperatingTime) = (state.submit_datetime, state.missionAchieve_expired_datetime, state.missionOperate_expired_datetime);
    }
}
