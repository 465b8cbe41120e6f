namespace Rules.Clans;

/// <summary>Where a sponsor's experience ends.</summary>
public sealed class ClanMaxLevel
{
    [Column("MaxRequirementPoint")] public int MaxLevel_RequireExp;
    public int ClanSponsor;
}

/// <summary>A level that a clan reaches with one of its sponsors.</summary>
public sealed class ClanLevel
{
    [Column("ClanSponsor")] public int clan_sponsor;

    // The gift to the members that comes with it, 0 for none.
    public int Option;
    public string Image = "";
    [Column("Desc")] public string desc = "";
    [Column("Name")] public string name = "";
    [Column("RequirementPoint")] public int require_point;
    [Column("Lv")] public int level;
    [Column("MaxMemberCnt")] public int max;
}

/// <summary>The levels of a clan.</summary>
public sealed class ClanLevelContainer : TableContainer
{
    [Rows("ClanMaxLevel")] public List<ClanMaxLevel> clan_max_level_data = [];
    [Rows("ClanLevel")] public List<ClanLevel> clan_level_data = [];
}
