namespace Rules.Clans;

/// <summary>What a sponsor of the clan pays for.</summary>
public sealed class ClanHubProductionData
{
    /// <summary>Level of the sponsor.</summary>
    [Column("ClanQVRALv")] public int ClanQVRA_Level;

    /// <summary>The hall of the clan, and the picture before its battles.</summary>
    public string ProductionBG = "";
    public string ClanBattleInGameLoadingBG = "";
}

public sealed class ClanHubProductionContainer : TableContainer
{
    [Rows(null)] public List<ClanHubProductionData> clan_hub_production_list = [];
}

/// <summary>The halls of the clans, by the level of the sponsor.</summary>
public sealed class ClanHubProductionTable : BaseTable<int, ClanHubProductionData, ClanHubProductionContainer, ClanHubProductionTable>
{
    public ClanHubProductionData? GetProductionBG_ByQVRALv(int key) => Get(key);

    protected override bool Build(StringBuilder message, ClanHubProductionContainer container, bool checkValidity) =>
        AddRows(message, container.clan_hub_production_list, row => row.ClanQVRA_Level);
}
