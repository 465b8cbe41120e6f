namespace Rules.Leagues;

/// <summary>A grade of the league.</summary>
public sealed class RivalGradeConstructionData
{
    public int RivalGradeID;
    public string GradeImg = "";
    public string GradeName = "";
    [Column("GameType")] public eRivalLeagueGameType RivalLeagueGameType;
    public int GameTypeSettingID;
    public int GroupMemberMaxCnt;

    // Pairs of wins and the package that they earn: 3:101,5:102.
    public string PlayRewardPackageID = "";
}

/// <summary>What a rank or score of a grade pays after a season.</summary>
public sealed class RivalLeagueEndRewardData
{
    public int RivalLeagueEndRewardID;
    public int Set_RivalGradeID;
    public int RequiredEndRankRange;
    public int RequiredEndScoreRange;
    public List<int> Set_RewardPackageIDs = [];
    public List<int> Set_RewardPackageIDs_Img = [];
}

/// <summary>Who rises or falls, and to which grade. A negative rank stands for all.</summary>
public sealed class RivalGradeChangeData
{
    public int RivalGradeChangeRuleID;
    public int Set_RivalGradeID;
    public int ChangingRivalGrade;
    public int RequiredEndRankRange;
    public int RequiredEndScoreRange;
}

/// <summary>How often and against whom a grade fights.</summary>
public sealed class RivalGameSettingData
{
    public int RivalGameSettingID;
    public int ChanceToPlayMatchInOneCycle;
    public int ChanceToPlaySameUnitInOneCycle;
    public string MatchRing = "";

    // Pairs of a group of opponents and how many come from it: 1:2,2:1.
    public string RivalGameTargetInfo = "";
    public string RivalGameTargetType = "";
    public int AddChanceToPlayMatchInOneCycle;
    public List<int> AddChanceToPlayMatchInOneCycle_Prices = [];
}

/// <summary>An opponent of the game's own.</summary>
public sealed class RivalGameTargetData
{
    public int RivalGameTargetID;
    public int RivalGameTargetGroupID;
    public int Set_PublicCharacterID;
    public string SecondName = "";
    public string DifficultyGuide = "";
    public float DifficultyScoreScale;
    public int DifficultyBonusScore;
    public int AllScoreListScale;
}

/// <summary>How players of a strength fight as opponents.</summary>
public sealed class RivalGameUserDataHandle
{
    public int BpDivRankRangeMin;
    public int BpDivRankRangeMax;
    public int AllScoreListScale;
    public float DifficultyScoreScale;
    public int DifficultyBonusScore;
    public string SecondName = "";
    public float AiLvHandle;
}

/// <summary>The grades, seasons and gifts of the rival league.</summary>
public sealed class RivalLeagueContainer : TableContainer
{
    [Rows("RivalGradeConstructionData")] public List<RivalGradeConstructionData> Rival_Grade_ConstructionData_List = [];
    [Rows("RivalLeagueEndRewardData")] public List<RivalLeagueEndRewardData> RivalLeague_EndRewardData_List = [];
    [Rows("RivalGradeChangeData")] public List<RivalGradeChangeData> Rival_GradeChangeData_List = [];
    [Rows("RivalGameSettingData")] public List<RivalGameSettingData> Rival_GameSettingData_List = [];
    [Rows("RivalGameTargetData")] public List<RivalGameTargetData> Rival_GameTarget_Data_List = [];
    [Rows("RivalGameUserDataHandle")] public List<RivalGameUserDataHandle> RivalGame_UserDataHandle_List = [];
}

/// <summary>The grades of the rival league; a higher number is a higher grade.</summary>
public sealed class RivalLeagueTable : BaseTable<int, RivalGradeConstructionData, RivalLeagueContainer, RivalLeagueTable>
{
    readonly Dictionary<int, RivalLeagueEndRewardData> _endRewards = [];

    /// <summary>What the end of a season pays.</summary>
    public RivalLeagueEndRewardData? GetEndReward(int id) => _endRewards.GetValueOrDefault(id);

    public override void Release()
    {
        _endRewards.Clear();
        base.Release();
    }

    protected override bool Build(StringBuilder message, RivalLeagueContainer container, bool checkValidity)
    {
        foreach (var reward in container.RivalLeague_EndRewardData_List)
            _endRewards[reward.RivalLeagueEndRewardID] = reward;
        return AddRows(message, container.Rival_Grade_ConstructionData_List, row => row.RivalGradeID);
    }
}
