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

    /// <summary>On which kind of stand it belongs.</summary>
    [Column("ModelType")] public string Model_Type = "";
    [Column("Resource")] public string resource = "";

    /// <summary>Who comes with it; empty for nobody.</summary>
    [Column("Character")] public string character = "";
}

/// <summary>The scenes of the clan screens.</summary>
public sealed class ClanProductionContainer : TableContainer
{
    [Rows("ProductionCount")] public List<ClanProductionCount> clan_production_count = [];
    [Rows("ClanProduction")] public List<ClanProduction> clan_production = [];
}

/// <summary>What stands in the hall of a clan as it grows.</summary>
public sealed class ClanProductionTable : BaseTable<string, ClanProductionCount, ClanProductionContainer, ClanProductionTable>
{
    /// <summary>By the level of the first sponsor.</summary>
    public Dictionary<int, ClanProductionCount> Clan_Production_Cnt_Data { get; } = [];

    /// <summary>By their ids.</summary>
    public Dictionary<int, ClanProduction> ClanProductionData { get; } = [];

    public override int Count => Clan_Production_Cnt_Data.Count + ClanProductionData.Count;

    /// <summary>What a clan of a level has, in its order.</summary>
    public List<ClanProduction> PiecesAt(int level) =>
        [.. ClanProductionData.Values.Where(piece => piece.clan_level <= level).OrderBy(piece => piece.order).Take(Clan_Production_Cnt_Data.GetValueOrDefault(level)?.count ?? 0)];

    public override void Release()
    {
        base.Release();
        Clan_Production_Cnt_Data.Clear();
        ClanProductionData.Clear();
    }

    protected override bool Build(StringBuilder message, ClanProductionContainer container, bool checkValidity)
    {
        Clan_Production_Cnt_Data.Clear();
        ClanProductionData.Clear();
        foreach (var row in container.clan_production_count)
            if (!Clan_Production_Cnt_Data.TryAdd(row.ClanSponsor_level, row))
                return Fail(message, $"ID : {row.ClanSponsor_level} is Conflicts!");
        foreach (var row in container.clan_production)
            if (!ClanProductionData.TryAdd(row.ID, row))
                return Fail(message, $"ID : {row.ID} is Conflicts!");
        return Succeed(message, Count);
    }
}
