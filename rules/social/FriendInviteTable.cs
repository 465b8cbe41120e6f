namespace Rules.Social;

/// <summary>What a player gets once enough invited friends have got somewhere.</summary>
public sealed class FriendInviteData
{
    public int OrderID;
    public int InviteMissionID;
    public int CompleteFriendCnt;
    public int Set_PackageID;
}

[XmlOption(All)]
public sealed class FriendInviteContainer : TableContainer
{
    [Rows("FriendInvite")] public List<FriendInviteData> items = [];
}

/// <summary>The gifts for invited friends.</summary>
public sealed class FriendInviteTable : BaseTable<int, FriendInviteData, FriendInviteContainer, FriendInviteTable>
{
    public List<FriendInviteData> GetFriendInviteDataList() => [.. Items.Values];

    protected override bool Build(StringBuilder message, FriendInviteContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.OrderID);
}
