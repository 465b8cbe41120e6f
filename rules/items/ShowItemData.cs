namespace Rules.Items;

/// <summary>What the items have in common with which players show off.</summary>
public abstract class ShowItemData
{
    public int ItemID;
    public string ItemType = "";
    public string ThirdpartyData = "";

    /// <summary>Lists show it.</summary>
    public bool Show;
    public int Order;
    public string Name = "";
    public string Desc = "";
}
