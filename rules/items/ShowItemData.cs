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

    /// <summary>The row of such an item, whichever table it stands in.</summary>
    public static ShowItemData? Find(int id) => (ShowItemData?)ProfileNicknameItemTable.Instance.Get(id) ?? (ShowItemData?)ProfileFrameItemTable.Instance.Get(id)
        ?? (ShowItemData?)VictoryMotionItemTable.Instance.Get(id) ?? (ShowItemData?)ProvokeMotionItemTable.Instance.Get(id)
        ?? (ShowItemData?)RageEffectItemTable.Instance.Get(id) ?? GloveCostumeTable.Instance.Get(id);
}
