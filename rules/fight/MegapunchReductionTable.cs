namespace Rules.Fight;

/// <summary>How much a missed blow of a mega punch slows down.</summary>
public sealed class MegapunchReductionData
{
    [Column("ID")] public int MegaPunchID;

    /// <summary>From 1 on.</summary>
    [Column("attack_order")] public int MegaPunchAttackOrder;

    /// <summary>Share of the speed that is lost.</summary>
    [Column("reduction_slow")] public float SlowScale;
}

public sealed class MegapunchReductionContainer : TableContainer
{
    [Rows("MegapunchReduction")] public List<MegapunchReductionData> items = [];
}

/// <summary>The slow blows by mega punch and order, as "3_2".</summary>
public sealed class MegapunchReductionTable : BaseTable<string, MegapunchReductionData, MegapunchReductionContainer, MegapunchReductionTable>
{
    public MegapunchReductionData? GetData(int id, int attackorder) => this[$"{id}_{attackorder}"];

    protected override bool Build(StringBuilder message, MegapunchReductionContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => $"{row.MegaPunchID}_{row.MegaPunchAttackOrder}");
}
