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
