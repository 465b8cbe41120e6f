namespace Rules.Player;

/// <summary>A frame around a profile picture.</summary>
public sealed class ProfileFrameItemData : ShowItemData
{
    public string FrameImg = "";
}

public sealed class ProfileFrameItemContainer : TableContainer
{
    [Rows("ProfileFrameItemData")] public List<ProfileFrameItemData> items = [];
}

public sealed class ProfileFrameItemTable : BaseTable<int, ProfileFrameItemData, ProfileFrameItemContainer, ProfileFrameItemTable>
{
    public ProfileFrameItemData? GetProfileFrameItemData(int ID) => Get(ID);

    protected override bool Build(StringBuilder message, ProfileFrameItemContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ItemID);
}
