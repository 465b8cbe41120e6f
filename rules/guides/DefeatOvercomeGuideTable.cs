namespace Rules.Guides;

/// <summary>What can help after a defeat: when it is there to be done, and the place where it is done.</summary>
public enum eDefeatHelp
{
    StarRoadRewardReady, GloveSlotEmpty, ProtectSlotEmpty, SkillSlotEmpty, SkillPointsLeft, SkillpointTrainingPossible, GympointTrainingPossible, SponsorSlotEmpty,
    CostumeCollectionUpPossible, ClanDailyBoxOpen, ClanDonationBoxOpen, ClanJoinNow, TargetGloveLevelUpGuide, TargetProtectLevelUpGuide, PotentialOpenPossible,
}

/// <summary>Advice after a defeat.</summary>
public sealed class DefeatOvercomeGuideData
{
    public int DefeatOvercomeID;

    /// <summary>All of them must hold.</summary>
    [Column("Set_TriggerIDs")] public List<int> Triggers = [];

    /// <summary>The least comes first.</summary>
    public int Priority;
    public string GuideImg1 = "", MainGuideString1 = "", SubGuideString1 = "";
    public eDefeatHelp Destination;
}

/// <summary>What must hold for it.</summary>
public sealed class DefeatOvercomeGuideTriggerData
{
    public int TriggerID;
    public eDefeatHelp TriggerType;
    [Column("TriggerTypeParam1")] public int Least;
}

/// <summary>What helps after defeats.</summary>
[XmlOption(Client)]
public sealed class DefeatOvercomeGuideContainer : TableContainer
{
    [Rows("DefeatOvercomeListData")] public List<DefeatOvercomeGuideData> items = [];
    [Rows("TriggerListData")] public List<DefeatOvercomeGuideTriggerData> triggers = [];
}

public sealed class DefeatOvercomeGuideTable : BaseTable<int, DefeatOvercomeGuideData, DefeatOvercomeGuideContainer, DefeatOvercomeGuideTable>
{
    readonly Dictionary<int, DefeatOvercomeGuideTriggerData> _triggers = [];

    public IReadOnlyCollection<DefeatOvercomeGuideData> GuideDatas => Items.Values;

    public DefeatOvercomeGuideTriggerData GetTrigger(int triggerId) => _triggers[triggerId];

    public override void Release()
    {
        _triggers.Clear();
        base.Release();
    }

    protected override bool Build(StringBuilder message, DefeatOvercomeGuideContainer container, bool checkValidity)
    {
        foreach (var trigger in container.triggers)
            _triggers[trigger.TriggerID] = trigger;
        return container.items.SelectMany(row => row.Triggers).All(_triggers.ContainsKey)
            ? AddRows(message, container.items, row => row.DefeatOvercomeID) : Fail(message, "a guide asks for a trigger that is not there");
    }
}

/// <summary>What was advised after a defeat, and what the player chose; -1 for none.</summary>
public sealed class DefeatOvercomeGuideInfo
{
    [JsonAttrib(Name = "GUIDE_BEST")] public int GuideBest = -1;
    [JsonAttrib(Name = "GUIDE_SECOND")] public int GuideSecond = -1;
    [JsonAttrib(Name = "GUIDE_SELECTED")] public int GuideSelected = -1;
}
