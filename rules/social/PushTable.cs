namespace Rules.Social;

/// <summary>A push message.</summary>
public sealed class PushControlData
{
    public int PushID;
    public NotificationGroupItemType PushType;

    /// <summary>The group with which a player switches it off.</summary>
    public int Set_PushBlockGroupID;
    public string StringID_Title = "";
    public string StringID_Desc = "";
    public string Image_URL = "";
}

/// <summary>Push messages that a player switches on and off together.</summary>
public sealed class PushBlockGroupData
{
    public int PushBlockGroupID;
    public int Order;
    public string Image_Icon = "";
    public string StringID_GroupName = "";
    public bool IsAdminPush;
}

public sealed class PushContainer : TableContainer
{
    [Rows("PushControl")] public List<PushControlData> controls = [];
    [Rows("PushBlockGroup")] public List<PushBlockGroupData> groups = [];
}

/// <summary>The push messages and their switches.</summary>
public sealed class PushTable : BaseTable<int, PushControlData, PushContainer, PushTable>
{
    public List<PushBlockGroupData> pushBlockGroupDatas { get; } = [];

    public PushControlData? GetPushControlDataByType(NotificationGroupItemType type) => Items.Values.FirstOrDefault(row => row.PushType == type);

    public override void Release()
    {
        base.Release();
        pushBlockGroupDatas.Clear();
    }

    protected override bool Build(StringBuilder message, PushContainer container, bool checkValidity)
    {
        pushBlockGroupDatas.AddRange(container.groups);
        return AddRows(message, container.controls, row => row.PushID);
    }
}
