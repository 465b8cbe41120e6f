namespace Rules.Matches.Master;

/// <summary>What a handicap does.</summary>
public enum MLBuffType
{
    MLBF_TargetSkillTableBuff,
    MLBF_StatLevel_UpDown,
    MLBF_StatPct_UpDown,
    MLBF_NotAllowActionList,
    MLBF_IGMStamina_MinValue,
    MLBF_AlwaysMaxStack,
    MLBF_RageStateSync,
    MLBF_HyperBaseDirectHpDamage,
    MLBF_IgnoreSkillBuffGroup,
}

/// <summary>What the numbers of a handicap are.</summary>
public enum MLBFInfoType
{
    MLBF_InfoType_Stat,
    MLBF_InfoType_ItemID,
    MLBF_InfoType_Round,
    MLBF_InfoType_ActionList,
}

/// <summary>The handicaps of both teams in some games of a season.</summary>
public sealed class MLSeasonBuffList
{
    public int PlanID;
    public int SeasonNo;
    public int TargetGame;
    [Column("SetMLBuff_AtkTeam")] public List<int> SetMLBuffAtkTeamList = [];
    [Column("SetMLBuff_DefTeam")] public List<int> SetMLBuffDefTeamList = [];
}

/// <summary>A handicap or help.</summary>
public sealed class MLBuffConfigList
{
    public int MLBuffID;
    public MLBuffType MLBuffType;
    [Column("MLBuffParam")] public List<float> MLBuffParamList = [];
    [Column("SetParam_InfoID")] public List<int> SetParamInfoIDList = [];

    // 0 stands for every boxer.
    [Column("TargetCharacter")] public List<int> TargetCharacterList = [];

    // Texts, and what fills their places.
    [Column("String_Desc")] public string StringDesc = "";
    [Column("FctString_Desc")] public List<string> FctStringDescList = [];
    [Column("String_DetailDesc")] public string StringDetailDesc = "";
    [Column("FctString_DetailDesc")] public List<string> FctStringDetailDescList = [];
}

/// <summary>A list of numbers that handicaps refer to.</summary>
public sealed class MLBuffTypeParamInfoList
{
    public int InfoID;
    public MLBFInfoType InfoType;
    [Column("DataList")] public List<int> DataListList = [];
}

/// <summary>The handicaps and helps of the master league.</summary>
public sealed class MasterLeagueBuffContainer : TableContainer
{
    [Rows("MLSeasonBuffList")] public List<MLSeasonBuffList> MLSeasonBuffDataList = [];
    [Rows("MLBuffConfigList")] public List<MLBuffConfigList> MLBuffConfigDataList = [];
    [Rows("MLBuffTypeParamInfoList")] public List<MLBuffTypeParamInfoList> MLBuffTypeParamInfoDataList = [];
}

/// <summary>The handicaps and helps by their numbers.</summary>
public sealed class MasterLeagueBuffTable : BaseTable<int, MLBuffConfigList, MasterLeagueBuffContainer, MasterLeagueBuffTable>
{
    readonly Dictionary<int, MLBuffTypeParamInfoList> _numbers = [];

    /// <summary>Which of them a season has; the rows take turns.</summary>
    public List<MLSeasonBuffList> Plans { get; private set; } = [];

    public MLBuffConfigList? GetMLBuffConfigListData(int buffID) => Get(buffID);

    public MLBuffTypeParamInfoList? GetMLBuffTypeParamInfoListData(int infoID) => _numbers.GetValueOrDefault(infoID);

    public override void Release()
    {
        base.Release();
        _numbers.Clear();
        Plans = [];
    }

    protected override bool Build(StringBuilder message, MasterLeagueBuffContainer container, bool checkValidity)
    {
        foreach (var row in container.MLBuffTypeParamInfoDataList)
            _numbers.TryAdd(row.InfoID, row);
        Plans = container.MLSeasonBuffDataList;
        return AddRows(message, container.MLBuffConfigDataList, row => row.MLBuffID);
    }
}
