namespace Rules.Boxers;

/// <summary>A way to celebrate.</summary>
public sealed class VictoryMotionItemData : ShowItemData
{
    public string Icon = "";
    public string AnimationName = "";
}

public sealed class VictoryMotionItemContainer : TableContainer
{
    [Rows("VictoryItemData")] public List<VictoryMotionItemData> items = [];
}

/// <summary>Victory poses.</summary>
public sealed class VictoryMotionItemTable : BaseTable<int, VictoryMotionItemData, VictoryMotionItemContainer, VictoryMotionItemTable>
{
    protected override bool Build(StringBuilder message, VictoryMotionItemContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ItemID);
}
