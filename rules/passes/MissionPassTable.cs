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

/// <summary>What a player has bought of a mission pass.</summary>
public enum MissionPassType
{
    None,
    PURCHASE,

    /// <summary>The same gifts, and some more at once.</summary>
    PURCHASE_PREMIUM,
}

/// <summary>A tab of missions, and when they count.</summary>
public sealed class MissionPassGroupData
{
    const int Week = 7;

    public int SeasonPassID;
    public int MissionGroupID;
    public int GroupOrder;
    public DateTime AchievePeriodStartDate;
    public DateTime AchievePeriodEndDate;
    public string GroupNameString = "";

    /// <summary>Passes come round, so a group without dates of its own follows its pass: one opens each week.</summary>
    public DateTime StartIn(SeasonPassList pass) => AchievePeriodStartDate != default ? AchievePeriodStartDate : pass.SeasonPassStartDate.AddDays(Week * (GroupOrder - 1));

    /// <summary>It ends with its pass.</summary>
    public DateTime EndIn(SeasonPassList pass) => AchievePeriodEndDate != default ? AchievePeriodEndDate : pass.SeasonPassEndDate;
}

/// <summary>A mission, and what it pays without and with the pass.</summary>
public sealed class MissionData
{
    public int MissionID;
    public int Set_MissionGroupID;
    public int ListOrder;
    public string MissionDescString = "";
    public eSMissionType MissionType;
    public int RequireCntToAchieve;
    public int LimitCntToAchieve;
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

    /// <summary>Done so often, the mission has nothing left to pay.</summary>
    public int MostValue => RequireCntToAchieve * LimitCntToAchieve;

    /// <summary>A list without numbers lets everything count, here and below.</summary>
    public bool ischaracter(int id) => characterIDList.Count == 0 || characterIDList.Contains(id);

    public bool isCondition(int condition) => conditionList.Count == 0 || conditionList.Contains(condition);

    public bool isgamemode(int mode) => gamemodeList.Count == 0 || gamemodeList.Contains(mode);

    /// <summary>One of the two tracks pays once more: it pays each time the mission is done.</summary>
    public bool CanTake(int value, int taken) => taken < LimitCntToAchieve && value >= RequireCntToAchieve * (taken + 1);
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

    public MissionPassGroupData? GetMissionGrouptData(int GroupID) => Get(GroupID);

    public List<MissionData>? GetMissionList(int GroupID) => _missionPassDic.GetValueOrDefault(GroupID);

    public List<MissionPassOverLevelReward>? GetOverLevelRewardList(int MissionID) => _overrewardDic.GetValueOrDefault(MissionID);

    /// <summary>The step that comes as the order-th, from 1: they come round and round.</summary>
    public MissionPassOverLevelReward? GetOverLevelRewardData(int MissionID, int order) =>
        GetOverLevelRewardList(MissionID) is { Count: > 0 } steps ? steps.Find(step => step.RewardOrder == (order % steps.Count is > 0 and var place ? place : steps.Count)) : null;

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
