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

    /// <summary>Something is left to do or to take.</summary>
    public bool IsUnfinished => IsActivated() && MissionGroupList.Exists(group => group.MissionList.Exists(mission => !mission.IS_REWARED_BENEFIT || mission.CanPassReward()));

    public bool IsShowNotificationIcon() => MissionGroupList.Exists(group => group.IsShowNotificationIcon());

    public void Take(PublicTargetMissionData state)
    {
        IS_PURCHASED = state.purchased;
        (MissionStartTime, MissionAchievableTime, OperatingTime) = (state.submit_datetime, state.missionAchieve_expired_datetime, state.missionOperate_expired_datetime);
    }
}

/// <summary>A group of missions. It opens once the one before is done.</summary>
public sealed class TargetMissiondataGroupNode(MissionGroupData row, List<TargetMissiondataNode> missions)
{
    public int MissionGroupID => row.MissionGroup_ID;
    public string GroupNameString => row.GroupNameString;
    public string GroupUnlockString => row.GroupUnlockString;

    /// <summary>In their order.</summary>
    public List<TargetMissiondataNode> MissionList => missions;

    public bool IS_UNLOCKED => missions.Exists(mission => mission.IsOpen);

    /// <summary>The share that is done.</summary>
    public float GetProgress() => missions.Count == 0 ? 0 : missions.Count(mission => mission.IsFinished()) / (float)missions.Count;

    public bool IsShowNotificationIcon() => missions.Exists(mission => mission.CanNormalReward() || mission.CanPassReward());
}

/// <summary>A mission, and how far the player is.</summary>
public sealed class TargetMissiondataNode(TargetMissionData row, TargetMissionViewModel owner)
{
    public int MissionListID => row.MissionListID;
    public string ProviderImage => row.ProviderImage;
    public string ProviderString => row.ProviderString;
    public int Set_PackageID_Benefit => row.Set_PackageID_Benefit;
    public int Set_PackageID_AddBenefit => row.Set_PackageID_AddBenefit;
    public int Set_DestinationTractionID => row.Set_DestinationTractionID;

    public int CUR_PROGRESS { get; private set; }
    public int MAX_PROGRESS { get; } = row.MissionType == eTargetMissionDataMissionType.PlayGame_0_SubStory ? 1 : row.MissionTypeValue;

    /// <summary>Its reward, and that of the pass, were taken.</summary>
    public bool IS_REWARED_BENEFIT { get; private set; }
    public bool IS_REWARED_ADD_BENEFIT { get; private set; }

    public bool IsOpen { get; private set; }

    public string Description => StringTable.Instance.Format(row.MissionDescString, MAX_PROGRESS) ?? "";

    public bool IsFinished() => CUR_PROGRESS >= MAX_PROGRESS;

    public bool CanNormalReward() => IsFinished() && !IS_REWARED_BENEFIT;

    public bool CanPassReward() => IsShowAddBenefit() && IsFinished() && owner.IS_PURCHASED && !IS_REWARED_ADD_BENEFIT;

    public bool IsShowAddBenefit() => owner.HasPass;

    /// <summary>The player has bought the pass.</summary>
    public bool HasPass => owner.IS_PURCHASED;

    public void Take(PublicTargetMissionData state)
    {
        CUR_PROGRESS = Math.Clamp(state.value, 0, MAX_PROGRESS);
        (IS_REWARED_BENEFIT, IS_REWARED_ADD_BENEFIT, IsOpen) = (state.benefit, state.addbenefit, state.open);
        owner.Take(state);
    }
}
