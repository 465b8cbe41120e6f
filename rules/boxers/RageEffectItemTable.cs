namespace Rules.Boxers;

/// <summary>What surrounds a raging boxer.</summary>
public sealed class RageEffectItemData : ShowItemData
{
    public string Icon = "";
    public string EffectFxp = "";
}

public sealed class RageEffectItemContainer : TableContainer
{
    [Rows("RageItemData")] public List<RageEffectItemData> items = [];
}

public sealed class RageEffectItemTable : BaseTable<int, RageEffectItemData, RageEffectItemContainer, RageEffectItemTable>
{
    protected override bool Build(StringBuilder message, RageEffectItemContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ItemID);
}
