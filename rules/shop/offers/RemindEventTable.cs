namespace Rules.Shop.Offers;

/// <summary>What a player is reminded of.</summary>
public enum eConditionType
{
    SubscriptionA1_TimeBoxFull,
    SubscriptionA1_VictoryPackageChanceEmpty,
    SubscriptionA1_GympointEmpty,
}

/// <summary>How often.</summary>
public enum eRepeatType
{
    TargetDaysOfWeekOneTime,
    TargetDaysOfMonthOneTime,
    CoolDown,
}

public sealed class RemindEventData
{
    public int RemindEventID;
    public eConditionType ConditionType;
    [Column("ConditionParamRN")] public List<int> ConditionParamRNList = [];

    // Reminders of a group wait for each other.
    public int RepeatGroupID;
    public eRepeatType RepeatType;
    [Column("RepeatValue")] public List<int> RepeatValueList = [];
    public int Set_Destinaiton;
}

/// <summary>Offers that come back to mind.</summary>
public sealed class RemindEventContainer : TableContainer
{
    [Rows("RemindEventData")] public List<RemindEventData> items = [];
}

/// <summary>When a player is reminded of something, by the reminder.</summary>
public sealed class RemindEventTable : BaseTable<int, List<RemindEventData>, RemindEventContainer, RemindEventTable>
{
    public Dictionary<int, List<RemindEventData>> RemindEvent => Items;

    protected override bool Build(StringBuilder message, RemindEventContainer container, bool checkValidity)
    {
        foreach (var group in container.items.GroupBy(row => row.RemindEventID))
            Items[group.Key] = [.. group];
        return Succeed(message, Items.Count);
    }
}
