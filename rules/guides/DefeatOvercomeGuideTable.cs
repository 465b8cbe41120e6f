namespace Rules.Guides;

/// <summary>Advice after a defeat.</summary>
public sealed class DefeatOvercomeGuideData
{
    public int DefeatOvercomeID;

    /// <summary>Else it is never given.</summary>
    public bool UseCheck = true;

    /// <summary>After which matches; nothing after others.</summary>
    [Column("TargetGamemode")] public List<eTargetGameMode> TargetGameModes = [];

    /// <summary>All of them must hold.</summary>
    [Column("Set_TriggerIDs")] public List<int> TriggerIDs = [];

    /// <summary>The least comes first.</summary>
    public int Priority;
    public string GuideImg1 = "", MainGuideString1 = "", SubGuideString1 = "", SubGuideString2 = "";

    /// <summary>What is done there, and with it the place where.</summary>
    public DefeatOvercomeGuideTriggerData.eType Destination;

    public enum eTargetGameMode
    {
        Storymode,
        Challengemode,
        Revengemode,
        Promotomode,
        Rivalmode,
    }
}

/// <summary>What must hold for it.</summary>
public sealed class DefeatOvercomeGuideTriggerData
{
    public int TriggerID;
    public eType TriggerType;
    [Column("TriggerTypeParam1")] public List<int> Parameters = [];

    /// <summary>What a player has, or could do now. From the star road on each has its place in the game, too.</summary>
    public enum eType
    {
        StarpointRange,
        PlayerLevelRange,
        TargetTutorialEnd,
        TargetAchvCompleted,
        StarRoadRewardReady,
        GloveSlotEmpty,
        ProtectSlotEmpty,
        SponsorSlotEmpty,
        SponsorUpPossible,
        OmegaSlotEmpty,
        PotentialOpenPossible,
        PotentialUpPossible,
        ClanJoinNow,
        ClanDailyBoxOpen,
        ClanDonationBoxOpen,
        GympointTrainingPossible,
        GymGoodsSale,
        SkillpointTrainingPossible,
        GymCoachLevelUpPossible,
        SkillSlotEmpty,
        CostumeCollectionUpPossible,
        TargetGloveLevelUpGuide,
        TargetProtectLevelUpGuide,
        TargetGloveRemodelingGuide,
        TargetGearPotentialGuide,
        GymScheduleSlotOpenGuide,
        SkillSlotOpenGuide,
        SpecialCostumeGuide,
        SkillPointsLeft,
        SkillSlotForGold,
        GymGoodsForGold,
        StatLessonForGold,
    }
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
    public IReadOnlyCollection<DefeatOvercomeGuideData> GuideDatas => Items.Values;

    public List<DefeatOvercomeGuideTriggerData> TriggerDatas { get; private set; } = [];

    public override void Release()
    {
        TriggerDatas = [];
        base.Release();
    }

    protected override bool Build(StringBuilder message, DefeatOvercomeGuideContainer container, bool checkValidity)
    {
        TriggerDatas = container.triggers;
        return container.items.SelectMany(row => row.TriggerIDs).All(id => TriggerDatas.Exists(row => row.TriggerID == id))
            ? AddRows(message, container.items, row => row.DefeatOvercomeID) : Fail(message, "a guide asks for a trigger that is not there");
    }
}

/// <summary>What was advised after a defeat, and what the player chose; -1 for none.</summary>
public sealed class DefeatOvercomeGuideInfo
{
    [JsonAttrib(Name = "GUIDE_BEST")] public int GuideBest = -1;
    [JsonAttrib(Name = "GUIDE_SECOND")] public int GuideSecond = -1;
    [JsonAttrib(Name = "GUIDE_SELECTED")] public int GuideSelected = -1;

    /// <summary>Which of all would have fitted.</summary>
    [JsonAttrib(Name = "GUIDE_RESULTS")] public Dictionary<int, bool> GuideResults = [];
}
