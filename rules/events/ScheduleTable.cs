namespace Rules.Events;

public enum eScheduleType
{
    None, ClanDonation, ClanSeason,
}

/// <summary>Periods that follow one another without end.</summary>
public sealed class ScheduleData
{
    public eScheduleType Type;
    public DateTime StartTime;

    /// <summary>The length of a period in seconds; below 1 for a single one that never ends.</summary>
    public long Term;
}

public sealed class ScheduleContainer : TableContainer
{
    [Rows("Schedule")] public List<ScheduleData> items = [];
}

/// <summary>What happens again and again. <see cref="GameCustomTable"/> answers where a schedule stands.</summary>
public sealed class ScheduleTable : BaseTable<eScheduleType, ScheduleData, ScheduleContainer, ScheduleTable>
{
    protected override bool Build(StringBuilder message, ScheduleContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.Type);
}
