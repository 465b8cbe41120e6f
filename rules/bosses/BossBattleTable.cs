namespace Rules.Bosses;

/// <summary>What makes somebody speak.</summary>
public enum eInGameDialogTriggerType
{
    BossModule,
    GameTime,
    AfterQTE,
    AddBuff,
    RemoveBuff,
    AddBuffStack,
    RemoveBuffStack,
    UsePattern,
}

/// <summary>A stage: the bosses who come one after another, and what is special about it.</summary>
public sealed class BossBattleStageGroupData
{
    public int ID;
    public int StageNumber;
    [Column("BossCharacterIDList")] public List<int> bossCharacterIDList = [];
    public int PC_ActiveSkill_ID;
    [Column("PC_ActiveSkill_Lv")] public List<int> activeSkillLevelList = [];
    public int InGameDialogGroupID;

    // Numbers of eInputLockState.
    public List<int> InGameButtonLock = [];
    [Column("IntroQTE_ID")] public int IntroQTEID;
    public int GameTime;
    public int GuideStoryTellingID;
    [Column("PhaseChangeQTE_ID_List")] public List<int> PhaseChangeQTEIDList = [];
    [Column("VictoryQTE_ID")] public int VictoryQTEID;
    public string DefeatSequence = "";
    public string BossInfoTextureURL = "";
    [Column("SuperComboList")] public List<string> SuperCombo = [];
}

/// <summary>A boss.</summary>
public sealed class BossCharacterData : StatLevels
{
    public int ID;
    public string Name = "";
    public string SecondName = "";
    public string CountryCode = "";
    public string ProfileIMG = "";
    public string StorytellingText = "";
    [Column("Glove_MainPreset_ID")] public int GloveMainPresetID;
    public int BossPosture;
    [Column("SkillSet")] public List<int> skillSetIDList = [];
    [Column("SkillSetLv")] public List<int> skillSetLvList = [];
    [Column("BossSkillSet")] public List<int> bossSkillSetIDList = [];
    [Column("BossSkillSetLv")] public List<int> bossSkillSetLvList = [];
    public int CostumeSetID;
    [Column("ProfileData_Message")] public string ProfileDataMessage = "";
    public int CharacterID;
    public int AiDataID;
    public string IdleAnimation = "";
    public string MainPanelAnimName = "";
    public string SelectPanelAnimName = "";
}

/// <summary>A boss's clothes.</summary>
public sealed class BossCharacterCostumeSetData : CostumeSlots
{
    public int ID;
}

/// <summary>A test of the player's quickness, and what comes of it.</summary>
public sealed class BossBattleQteData
{
    public int ID;
    public eBossBattleQTEType Type;
    public int TargetScore;
    [Column("MainSequenceName")] public List<string> MainSequenceNameList = [];
    public string SuccessSequenceName = "";
    public string FailureSequenceName = "";
    public int InGameBonusScore;
    public int SuccessSkill_ID;
    public int FailureSkill_ID;
    public float SequenceSkipTime;
}

/// <summary>A line that somebody says during a match.</summary>
public sealed class InGameDialogData
{
    public int GroupID;
    public int ID;
    public eInGameDialogTriggerType Type;
    public int Value;
    public string ProfileIMG = "";
    public string TextStringID = "";
}

/// <summary>An event with a boss.</summary>
public sealed class BossBattleListData
{
    public int ID;
    public int Order;
    public string Image = "";
    [Column("EventModeMissionGroupID")] public int EventMode_Mission_GroupID;
    [Column("AllMissionCompleteReward_PackageID")] public int AllMissionComplete_Reward_PackageID;
    [Column("SelectBackground")] public string SelctBossPanelBackGround = "";
    [Column("BackgroundName")] public string BackGroundName = "";
    public string MissionTexture = "";
    public string EventModeTexture = "";
    public int UnlockID;
    public string UnlockString = "";
}

/// <summary>A boss whom a clan fights together.</summary>
public sealed class ClanBossBattleListData
{
    public int ID;
    public int Order;
    public string Image = "";
    public int ClanBossBreakRewardId;
    public int ClanBossPlayRewardId;
    [Column("SelectBackground")] public string SelctBossPanelBackGround = "";
    [Column("BackgroundName")] public string BackGroundName = "";
    public string EventModeTexture = "";
    public int UnlockID;
    public string UnlockString = "";
    public long BossHp;

    // What he must lose in each phase.
    [Column("PhaseHP")] public List<long> PhaseHPList = [];
}

/// <summary>What breaking so much of him pays.</summary>
public sealed class ClanBossBreakRewardData
{
    public int ClanBossBreakRewardId;
    public string RewardGuide = "";
    public int RewardPackageID;
    public int MinHP;
    public int MaxHP;
}

/// <summary>What a score against him pays.</summary>
public sealed class ClanBossPlayRewardData
{
    public int ClanBossPlayRewardGroupId;
    public string RewardRank = "";
    public string RewardGuide = "";
    public int MinScore;
    public int MaxScore;
    public int RewardPackageID;
}

/// <summary>The bosses, their stages and gifts.</summary>
public sealed class BossBattleContainer : TableContainer
{
    [Rows("BossBattleStageGroupData")] public List<BossBattleStageGroupData> BossBattleStageGroupDataList = [];
    [Rows("BossCharacterData")] public List<BossCharacterData> BossCharacterDataList = [];
    [Rows("BossCharacterCostumeSetData")] public List<BossCharacterCostumeSetData> BossCharacterCostumeSetDataList = [];
    [Rows("InGameDialogData")] public List<InGameDialogData> InGameDialogDataList = [];
    [Rows("BossBattleQteData")] public List<BossBattleQteData> BossBattleQteDataList = [];
    [Rows("BossBattleList")] public List<BossBattleListData> BossBattleListDataList = [];
    [Rows("ClanBossBattleList")] public List<ClanBossBattleListData> ClanBattleListData = [];
    [Rows("ClanBossBreakRewardList")] public List<ClanBossBreakRewardData> ClanBossBreakRewardData = [];
    [Rows("ClanBossPlayRewardList")] public List<ClanBossPlayRewardData> ClanBossPlayRewardData = [];
}

/// <summary>What bosses of clans pay, by boss.</summary>
public sealed class BossBattleTable : BaseTable<int, List<ClanBossPlayRewardData>, BossBattleContainer, BossBattleTable>
{
    /// <summary>What a score against him pays. The upper end belongs to the next gift.</summary>
    public ClanBossPlayRewardData? GetClanBossPlayReward(int clanBossIdx, long playScore) =>
        Get(clanBossIdx)?.Find(row => row.MinScore <= playScore && playScore < row.MaxScore);

    protected override bool Build(StringBuilder message, BossBattleContainer container, bool checkValidity)
    {
        var groups = container.ClanBossPlayRewardData.OrderBy(row => row.MinScore).ToLookup(row => row.ClanBossPlayRewardGroupId);
        foreach (var boss in container.ClanBattleListData)
            Items[boss.ID] = [.. groups[boss.ClanBossPlayRewardId]];
        return Succeed(message, Items.Count);
    }
}
