namespace Rules.Boxers;

/// <summary>A way to taunt.</summary>
public sealed class ProvokeMotionItemData : ShowItemData
{
    public string Icon = "";
    public string AnimationName = "";
}

public sealed class ProvokeMotionItemContainer : TableContainer
{
    [Rows("ProvokeItemData")] public List<ProvokeMotionItemData> items = [];
}

/// <summary>Taunts.</summary>
public sealed class ProvokeMotionItemTable : BaseTable<int, ProvokeMotionItemData, ProvokeMotionItemContainer, ProvokeMotionItemTable>
{
    protected override bool Build(StringBuilder message, ProvokeMotionItemContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ItemID);
}
