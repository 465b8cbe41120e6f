namespace Rules.Missions;

/// <summary>What opens a tab.</summary>
public enum eTargetMissionGroupUnlockType
{
    PASSIVE,
    OR_AchvID,
    AND_AchvID,
    OR_MissionListID,
    AND_MissionListID,
}

/// <summary>What a mission counts.</summary>
public enum eTargetMissionDataMissionType
{
    None = -1,
    AdPlay_0_Anything,
    BoxOpen_1_Timewait,
    BoxOpen_2_Victory,
    CharacterChange_0_Representative,
    ClanDonate_0_Anything,
    EventModeMission_0_Anything,
    FriendsReward_0_Scoin,
    GearChange_0_Anything,
    GearDismantle_0_Anything,
    GearGradeUp_0_Anything,
    GearLevelUp_0_Anything,
    GearOptionChange_0_Anything,
    GearSell_0_Anything,
    GetGearItem_0_Anything,
    GetGearItem_1_Stingbee,
    GetGearItem_2_Widestep,
    GetGearItem_3_Sharkjaw,
    GetGearItem_4_Megapunch,
    GYMTraining_0_Anything,
    PlayGame_1_League,
    PlayGame_2_Group,
    PlayGame_3_Knockout,
    PlayGame_4_Promoter,
    PlayGame_5_Story,
    PlayGame_6_Clanbattle,
    PlayGame_7_Event,
    PlayGame_8_Revenge,
    PotentialMission_0_Anything,
    ProfilePictureChange_0_Anything,
    ProfileQuoteChange_0_Anything,
    RotationShopReset_0_Blackmarket,
    Shop_1_PurchaseInRotation,
    SkillChange_0_Anything,
    SkillReset_0_Anything,
    SkillTraining_0_Anything,
    StaffHire_0_Anything,
    StatpointGet_0_Anything,
    TargetEventModeMission,
    PlayGame_0_SubStory,
    SubStory_Win,
}

/// <summary>Missions for a group of players, with a pass to buy.</summary>
public sealed class TargetMissionListData
{
    [Column("TargetMissionID")] public int TargetMission_ID;
    public string TargetMissionNameString = "";
    public int Set_PublicTargetID;
    [Column("Set_MissionGroupID")] public List<int> Set_MissionGroupIDList = [];
    public int MissionAchievablePeriod;
    public int OperatingPeriod;
    public string RepeatType = "";
    public int RepeatValue;
    public int TargetMissionProductID;
    public string TargetMissionProductNameString = "";
    public string TargetMissionProductHelperImage = "";

    /// <summary>A name under which the server gives the address of a picture.</summary>
    public string TargetMissionProductRewardImage = "";
}

/// <summary>A tab of missions.</summary>
public sealed class MissionGroupData
{
    [Column("MissionGroupID")] public int MissionGroup_ID;
    public string GroupNameString = "";
    public string GroupUnlockString = "";
    public eTargetMissionGroupUnlockType UnlockType;
    [Column("UnlockTypeValue")] public List<int> UnlockTypeValueList = [];
}

/// <summary>A mission, and what it pays without and with the pass.</summary>
public sealed class TargetMissionData
{
    public int MissionListID;
    public int Set_MissionGroupID;
    public int Order;
    public string ProviderImage = "";
    public string ProviderString = "";
    public string MissionDescString = "";
    public eTargetMissionDataMissionType MissionType;

    /// <summary>Only this one counts, such as a certain task of an event; 0 for any.</summary>
    public int MissionTypeParam;
    public int MissionTypeValue;
    public int Set_PackageID_Benefit;
    public int Set_PackageID_AddBenefit;
    public int Set_DestinationTractionID;
}

/// <summary>The missions behind those goals.</summary>
public sealed class TargetMissionContainer : TableContainer
{
    [Rows("TargetMissionListData")] public List<TargetMissionListData> TargetMissionList = [];
    [Rows("MissionGroupListData")] public List<MissionGroupData> MissionGroupList = [];
    [Rows("MissionListData")] public List<TargetMissionData> MissionList = [];
}

/// <summary>The missions of targets. The base holds the lists by their numbers; each has groups, and each group its missions in order.</summary>
public sealed class TargetMissionTable : BaseTable<int, TargetMissionListData, TargetMissionContainer, TargetMissionTable>
{
    readonly Dictionary<int, MissionGroupData> _groups = [];
    readonly Dictionary<int, TargetMissionData> _missions = [];

    public IReadOnlyDictionary<int, TargetMissionData> MissionData => _missions;

    /// <summary>The list that a target opens.</summary>
    public TargetMissionListData? GetListOfTarget(int publicTargetId) => Items.Values.FirstOrDefault(row => row.Set_PublicTargetID == publicTargetId);

    /// <summary>Such a target brings words, and nothing that could be taken twice.</summary>
    public bool IsOnlyGuided(int publicTargetId) => GetListOfTarget(publicTargetId) == null;

    /// <summary>The groups of a list that have missions.</summary>
    public IEnumerable<MissionGroupData> GetGroups(TargetMissionListData list) =>
        list.Set_MissionGroupIDList.Select(_groups.GetValueOrDefault).OfType<MissionGroupData>().Where(group => GetMissions(group.MissionGroup_ID).Count > 0);

    public List<TargetMissionData> GetMissions(int groupId) => [.. _missions.Values.Where(row => row.Set_MissionGroupID == groupId).OrderBy(row => row.Order)];

    public override void Release()
    {
        base.Release();
        _groups.Clear();
        _missions.Clear();
    }

    protected override bool Build(StringBuilder message, TargetMissionContainer container, bool checkValidity)
    {
        foreach (var row in container.MissionGroupList)
            if (!_groups.TryAdd(row.MissionGroup_ID, row))
                return Fail(message, $"ID : {row.MissionGroup_ID} is Conflicts!");
        foreach (var row in container.MissionList)
            if (!_missions.TryAdd(row.MissionListID, row))
                return Fail(message, $"ID : {row.MissionListID} is Conflicts!");
        return AddRows(message, container.TargetMissionList, row => row.TargetMission_ID);
    }
}
