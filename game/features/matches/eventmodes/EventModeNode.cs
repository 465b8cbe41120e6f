namespace Game.Features.Matches.Eventmodes;

/// <summary>What an event mode is, whenever it runs: its rule, its stages, and the offers that go with it.</summary>
public sealed class EventModeNode
{
    readonly string _targetProductDesc = "", _specialCRMProductDesc = "", _thirdCRMProductDesc = "";

    public EventModeNode(EventMode row) : this(row.EventMode_ID, row.EventMode_Type, row.EventMode_StageGroup_ID, row.EventMode_Mission_GroupID, row.AllMissionComplete_Reward)
    {
        EVENT_MODE_RULE_DESC = row.EventMode_Rule_Desc;
        (TargetProductID, TargetProductImage, _targetProductDesc) = (row.Target_Product_ID_1, row.Target_Product_Icon_1, row.Target_Product_Desc_1);
        (SpecialCRMProductID, SpecialCRMProductImage, _specialCRMProductDesc) = (row.Target_ProductID_2, row.Target_Product_Icon_2, row.TargetCRM_ProductDesc_2);
        (ThirdCRMProductID, ThirdCRMProductImage, _thirdCRMProductDesc) = (row.Target_ProductID_3, row.Target_Product_Icon_3, row.TargetCRM_ProductDesc_3);
    }

    public EventModeNode(BossBattleListData boss) : this(boss.ID, EventModeType.BossBattleMain, boss.ID, boss.EventMode_Mission_GroupID, boss.AllMissionComplete_Reward_PackageID)
    {
    }

    EventModeNode(int id, EventModeType type, int stages, int missions, int reward)
    {
        (EventModeID, ModeType, StageGroupID, MissionGroupID, EVENT_MODE_ALLMISSIONCOMPLETE_REWARDPACKAGE_ID) = (id, type, stages, missions, reward);
        StageGroupList = EventModeCharacterDataTable.Instance.GetEventMode_StageGroupList(stages).ConvertAll(row => new EventModeStageGroup(row));
        StageGroupDictionary = StageGroupList.DistinctBy(stage => stage.Index).ToDictionary(stage => stage.Index);
    }

    public int EventModeID { get; }

    public EventModeType ModeType { get; }

    public int StageGroupID { get; }

    public int MissionGroupID { get; }

    /// <summary>What all missions together pay; 0 for nothing.</summary>
    public int EVENT_MODE_ALLMISSIONCOMPLETE_REWARDPACKAGE_ID { get; }

    /// <summary>Offers that go with it; 0 for none.</summary>
    public int TargetProductID { get; }

    public int SpecialCRMProductID { get; }

    public int ThirdCRMProductID { get; }

    public string TargetProductImage { get; } = "";

    public string SpecialCRMProductImage { get; } = "";

    public string ThirdCRMProductImage { get; } = "";

    /// <summary>All of them, each with its picture and a word on it.</summary>
    public IEnumerable<(int Product, string Image, string Desc)> Offers => new[]
    {
        (TargetProductID, TargetProductImage, TARGET_PRODUCT_DESC), (SpecialCRMProductID, SpecialCRMProductImage, SPECIAL_CRM_PRODUCT_DESC),
        (ThirdCRMProductID, ThirdCRMProductImage, THIRD_CRM_PRODUCT_DESC),
    }.Where(offer => offer.Item1 > 0);

    public string TARGET_PRODUCT_DESC => StringTable.Instance.GetItem(_targetProductDesc);

    public string SPECIAL_CRM_PRODUCT_DESC => StringTable.Instance.GetItem(_specialCRMProductDesc);

    public string THIRD_CRM_PRODUCT_DESC => StringTable.Instance.GetItem(_thirdCRMProductDesc);

    public string EVENT_MODE_RULE_DESC { get; } = "";

    /// <summary>By their numbers.</summary>
    public List<EventModeStageGroup> StageGroupList { get; }

    public IReadOnlyDictionary<int, EventModeStageGroup> StageGroupDictionary { get; }

    public EventModeStageGroup? FindStage(int number) => StageGroupDictionary.GetValueOrDefault(number);
}
