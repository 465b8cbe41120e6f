namespace Rules.Matches.Master;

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

/// <summary>The rules of the master league by season and games.</summary>
public sealed class MasterLeagueGameSettingTable
    : BaseTable<(int Season, eMasterLeagueGameSettingGameType Game), MasterLeagueGameSettingData, MasterLeagueGameSettingContainer, MasterLeagueGameSettingTable>
{
    public MasterLeagueGameSettingData? GetMasterLeagueGameSettingData(int seasonNumber, eMasterLeagueGameSettingGameType gameType) => Get((seasonNumber, gameType));

    protected override bool Build(StringBuilder message, MasterLeagueGameSettingContainer container, bool checkValidity) =>
        AddRows(message, container.Settings, row => (row.SeasonNumber, row.GameType));
}
