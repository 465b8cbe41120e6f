namespace Rules.Leagues;

/// <summary>Which games of a season.</summary>
public enum eMasterLeagueGameSettingGameType
{
    NONE,
    preliminary,
    final,
}

/// <summary>Which strengths, gifts and bets belong to the games of a season.</summary>
public sealed class MasterLeagueGameSettingData
{
    public int SeasonNumber;
    public eMasterLeagueGameSettingGameType GameType;
    [Column("Set_ExtraForceGroupID")] public int ExtraForceGroupID;
    [Column("Set_TargetAttackRewardID")] public int TargetAttackRewardID;
    [Column("Set_GamePredictionGroupID")] public int GamePredictionGroupID;
}

/// <summary>The rules of the master league.</summary>
public sealed class MasterLeagueGameSettingContainer : TableContainer
{
    [Rows("MasterLeagueGameSettingData")] public List<MasterLeagueGameSettingData> Settings = [];
}
