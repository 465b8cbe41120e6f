namespace Rules.Leagues;

/// <summary>What the search for an opponent costs from a number of star points on.</summary>
public sealed class MatchCostData
{
    public int BeginningStarPoint;
    public int SearchCost;
}

public sealed class MatchCostContainer : TableContainer
{
    [Rows("MatchCostList")] public List<MatchCostData> items = [];
}

/// <summary>What the search for an opponent costs.</summary>
public sealed class MatchCostTable : BaseTable<int, MatchCostData, MatchCostContainer, MatchCostTable>
{
    /// <summary>The row that a player has reached; the lowest one for those below all.</summary>
    public MatchCostData? GetClosestValue(long starPoints) =>
        Items.Values.Where(row => row.BeginningStarPoint <= starPoints).MaxBy(row => row.BeginningStarPoint)
        ?? Items.Values.MinBy(row => row.BeginningStarPoint);

    protected override bool Build(StringBuilder message, MatchCostContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.BeginningStarPoint);
}
