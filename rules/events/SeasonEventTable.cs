namespace Rules.Events;

/// <summary>What a season changes in one scene.</summary>
public sealed class SeasonEventData
{
    public enum DataType
    {
        GameSceneBgm = 0,
        GameSceneBackgroundName = 1,
    }

    [Column("Idx")] public int idx;
    [Column("Type")] public DataType dataType;

    /// <summary>Name of the scene.</summary>
    public string Name = "";

    /// <summary>Its new music or background.</summary>
    [Column("Resource")] public string Param = "";
}

public sealed class SeasonEventContainer : TableContainer
{
    [Rows("SeasonEventData")] public List<SeasonEventData> items = [];
}

/// <summary>The seasons of the year and what they change, by their number.</summary>
public sealed class SeasonEventTable : BaseTable<int, List<SeasonEventData>, SeasonEventContainer, SeasonEventTable>
{
    protected override bool Build(StringBuilder message, SeasonEventContainer container, bool checkValidity)
    {
        foreach (var season in container.items.GroupBy(row => row.idx))
            Items[season.Key] = [.. season];
        return Succeed(message, Items.Count);
    }
}
