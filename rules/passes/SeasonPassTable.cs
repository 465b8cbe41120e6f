namespace Rules.Passes;

/// <summary>What a pass gives experience for.</summary>
public enum SeasonPassType
{
    GetWinningPoint = 1,
    WinLeagueMode,
    GearUpGrade,
    GearUpGradeAndGradeUp,
    ChangeGearOptionAndValue,
    MissionPass,
    BioArchiveUp,
    SubStorymodeStar,
    LevelUp,
    StepLevelUpPass = 101,
    StepBioArchiveUpPass,
    StepSubStoryModeStarPass,
    StepVictoryOpenPass,
}

/// <summary>A pass, its time and its texts.</summary>
public sealed class SeasonPassList
{
    public int SeasonPassID;
    public int SeasonPassType;
    public DateTime SeasonPassStartDate;
    public DateTime SeasonPassEndDate;
    public string SeasonPassTapName = "";
    public string SeasonPassTitleText = "";
    public string SeasonPassHelpPopupTitleText = "";
    public string SeasonPassHelpPopupDescText = "";
    public string BackGround = "";
    public string CustomDecoType = "";
    [Column("CustomDecoTypeValue")] public List<int> CustomDecoTypeValue_List = [];
    public int OrderNumber;
    public bool ShowState;
}

/// <summary>A level of a pass, what it takes and what it pays.</summary>
public sealed class SeasonPassData
{
    public int SeasonPassID;
    public int SeasonPassLevel;
    public int RequiredPoint;
    public int FreeRewardPackageID;
    public int PaidRewardPackageID;
    public int SkipLevelPrice;
    public bool SkipLevelPriceSwitch;
    public bool HighlightTrigger;
}

/// <summary>The levels of the season pass and their gifts.</summary>
[Root("SeasonPassDataTable")]
public sealed class SeasonPassContainer : TableContainer
{
    public List<SeasonPassList> SeasonPassList = [];
    [Rows("SeasonPassData")] public List<SeasonPassData> SeasonPassDataList = [];
}
