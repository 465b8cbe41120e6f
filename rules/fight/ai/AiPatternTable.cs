namespace Rules.Fight.Ai;

/// <summary>One step of a pattern.</summary>
public sealed class AiPatternData
{
    public int ID;
    [Column("INDEX")] public int index;
    [Column("COMMAND")] public AiPatternCommandID aiPatternCommand;

    /// <summary>Seconds; 0: as long as the command takes.</summary>
    [Column("DURATION")] public float duration;

    /// <summary>Of a boss's skill its id.</summary>
    [Column("COMMAND_PARAM")] public string commandParam = "";

    public override string ToString() => $"{index}: {aiPatternCommand} ({duration}sec)";
}

[XmlOption(Client)]
public sealed class AiPatternContainer : TableContainer
{
    [Rows("Patterns", "Pattern")] public List<AiPatternData> patterns = [];
}

/// <summary>The punches that opponents string together: the steps of each pattern in their order.</summary>
public sealed class AiPatternTable : BaseTable<int, List<AiPatternData>, AiPatternContainer, AiPatternTable>
{
    protected override bool Build(StringBuilder message, AiPatternContainer container, bool checkValidity)
    {
        foreach (var pattern in container.patterns.GroupBy(step => step.ID))
            Items[pattern.Key] = [.. pattern.OrderBy(step => step.index)];
        return Succeed(message, Items.Count);
    }
}
