namespace Rules.Shop.Offers;

/// <summary>Whether the offers of a group open one after another.</summary>
public enum OpenConditionType
{
    None,
    AllOpen,
    SerialOpen,
}

/// <summary>How an offer of a group stands for a player.</summary>
public enum OpenConditionState
{
    None,

    /// <summary>The one before it has to be bought first.</summary>
    SerialReady,
    Open,
}

/// <summary>Offers that stand together.</summary>
public sealed class GroupCRM
{
    public int ProductID;
    public OpenConditionType OpenCondition;
    [Column("GroupProductID")] public List<int> GroupProductIDs = [];
    public string CRMGroupImage = "";
    public string CRMGroupName = "";
    public string CRMGroupDesc = "";
    public string CRMGroupNotice = "";
}

/// <summary>Personal offers that belong together.</summary>
public sealed class GroupCRMContainer : TableContainer
{
    [Rows("GroupCRM")] public List<GroupCRM> items = [];
}

/// <summary>Offers that are shown together, by the group.</summary>
public sealed class GroupCRMTable : BaseTable<int, GroupCRM, GroupCRMContainer, GroupCRMTable>
{
    /// <summary>Where the answer to a login has the corrections.</summary>
    public const string INTENT_KEY_UPDATE_LIST = "WEB_CRM_GROUP_LIST";

    public void UpdateTable(List<GroupCrmInfo>? infoList)
    {
        foreach (var info in infoList ?? [])
            Items[info.ProductID] = new()
            {
                ProductID = info.ProductID, GroupProductIDs = CRMProductTable.IdsIn(info.GroupProductID), OpenCondition = info.OpenCondition, CRMGroupImage = info.CRMGroupImage,
                CRMGroupName = info.CRMGroupName, CRMGroupDesc = info.CRMGroupDesc, CRMGroupNotice = info.CRMGroupNotice,
            };
    }

    protected override bool Build(StringBuilder message, GroupCRMContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ProductID);
}
