namespace Rules.Clans;

/// <summary>How many pieces stand in a clan's hall at a level.</summary>
public sealed class ClanProductionCount
{
    [Column("Count")] public int count;
    [Column("ClanSponsorLv")] public int ClanSponsor_level;
}

/// <summary>A piece of a clan's hall.</summary>
public sealed class ClanProduction
{
    [Column("Order")] public int order;
    [Column("ClanLv")] public int clan_level;
    public int ID;
    [Column("ModelType")] public string Model_Type = "";
    [Column("Resource")] public string resource = "";
    [Column("Character")] public string character = "";
}

/// <summary>The scenes of the clan screens.</summary>
public sealed class ClanProductionContainer : TableContainer
{
    [Rows("ProductionCount")] public List<ClanProductionCount> clan_production_count = [];
    [Rows("ClanProduction")] public List<ClanProduction> clan_production = [];
}
