namespace Rules.Clans;

/// <summary>An emblem.</summary>
public sealed class ClanMarkData
{
    [Column("SymbolMarkId")] public string SymbolMark_ID = "";
}

/// <summary>The emblems of a clan.</summary>
public sealed class ClanMarkContainer : TableContainer
{
    [Rows(null)] public List<ClanMarkData> clan_mark_list = [];
}

/// <summary>The emblems that a clan can choose. The first one is what it has that chose none.</summary>
public sealed class ClanMarkTable : BaseTable<string, ClanMarkData, ClanMarkContainer, ClanMarkTable>
{
    protected override bool Build(StringBuilder message, ClanMarkContainer container, bool checkValidity) => AddRows(message, container.clan_mark_list, row => row.SymbolMark_ID);
}
