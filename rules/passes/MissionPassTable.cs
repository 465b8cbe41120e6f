namespace Rules.Passes;

/// <summary>What a mission of the pass counts.</summary>
public enum eSMissionType
{
    WPBoxOpen,
    TimeBoxOpen,
    GearSell,
    GearLevelUp,
    GYMTraining,
    ModeMatch,
    SuperRichRegularMissionClear,
    AttackTargetType,
    UseMegapunch,
    WinningEvadeAllMegaPunch,
    RotationProductPurchase,
    ConsumeCoin,
    ConsumeOptionMod,
    ConsumeItem,
    ClearKnockOutMode,
    UseSpecialSkill,
    AttackSuperCombo,
    UseSuperCombo,
    MatchWithGear,
    PartnerTraining,
}

/// <summary>A tab of missions, and when they count.</summary>
public sealed class MissionPassGroupData
{
    public int SeasonPassID;
    public int MissionGroupID;
    public int GroupOrder;
    public DateTime AchievePeriodStartDate;
    public DateTime AchievePeriodEndDate;
    public string GroupNameString = "";
    public int GroupSubTabCount;
    public string GroupSubTabNameString = "";
}

/// <summary>A mission, and what it pays without and with the pass.</summary>
public sealed class MissionData
{
    public int MissionID;
    public int Set_MissionGroupID;
    public int Set_GroupSubTab;
    public int ListOrder;
    public string MissionDescString = "";
    public eSMissionType MissionType;
    public int RequireCntToAchieve;
    public int LimitCntToAchieve;
    public bool FirstAppearanceFlag;
    public int Set_MissionID_ResetTarget;
    public string ResetTimingType = "";
    public int ResetTimingValue;
    public string ResetTimingGuideString = "";
    public int Set_PackageID_Basic;
    public int Set_PackageID_Extra;
    public int Set_ExpValue_Basic;
    public int Set_ExpValue_Extra;
    public bool GameResultWin;
    public int Set_DestinationTractionID;
    [Column("MissionTypeCondition1")] public List<int> conditionList = [];
    [Column("CharacterID")] public List<int> characterIDList = [];
    [Column("GameModeType")] public List<int> gamemodeList = [];
}

/// <summary>What experience beyond the last level pays.</summary>
public sealed class MissionPassOverLevelReward
{
    public int MissionPassID;
    public int RewardOrder;
    public int RequireOverExp;
    public int Set_PackageID_OverLvBonus;
}

/// <summary>The mission passes, their levels and missions.</summary>
public sealed class MissionPassContainer : TableContainer
{
    [Rows("MissionPassGroupListData")] public List<MissionPassGroupData> grouplists = [];
    [Rows("MissionListData")] public List<MissionData> lists = [];
    [Rows("MissionPassOverLevelReward")] public List<MissionPassOverLevelReward> overrewardlists = [];
}

/// <summary>The groups of missions by their numbers, each with its missions, and what experience beyond the last level pays.</summary>
public sealed class MissionPassTable : BaseTable<int, MissionPassGroupData, MissionPassContainer, MissionPassTable>
{
    readonly Dictionary<int, List<MissionData>> _missionPassDic = [];
    readonly Dictionary<int, List<MissionPassOverLevelReward>> _overrewardDic = [];

    /// <summary>Of all passes.</summary>
    public IReadOnlyCollection<MissionPassGroupData> GetMissionGrouptDataAll() => Items.Values;

    public List<MissionData>? GetMissionList(int GroupID) => _missionPassDic.GetValueOrDefault(GroupID);

    public List<MissionPassOverLevelReward>? GetOverLevelRewardList(int MissionID) => _overrewardDic.GetValueOrDefault(MissionID);

    public override void Release()
    {
        base.Release();
        _missionPassDic.Clear();
        _overrewardDic.Clear();
    }

    protected override bool Build(StringBuilder message, MissionPassContainer container, bool checkValidity)
    {
        // A list of numbers may be filled with places that mean nothing.
        foreach (var mission in container.lists)
            _ = mission.conditionList.RemoveAll(one => one < 0) + mission.characterIDList.RemoveAll(one => one < 0) + mission.gamemodeList.RemoveAll(one => one < 0);
        foreach (var missions in container.lists.GroupBy(mission => mission.Set_MissionGroupID))
            _missionPassDic[missions.Key] = [.. missions];
        foreach (var steps in container.overrewardlists.GroupBy(step => step.MissionPassID))
            _overrewardDic[steps.Key] = [.. steps];
        return AddRows(message, container.grouplists, group => group.MissionGroupID);
    }
}
