namespace Rules.Shop.Offers;

/// <summary>One of the packages that a buyer may choose from.</summary>
public sealed class SelectCRMOptionData
{
    public int CRMGroup;
    public string RollUpImage = "";
    public string Image = "";
    public string Name = "";
    public string Desc = "";
    public int PackageID;
}

/// <summary>What stands beside them during an event.</summary>
public sealed class EventCRMOptionData
{
    public int CRMGroup;
    public string RollUpImage = "";
    public string Image = "";
    public string Name = "";
    public string Desc = "";
}

/// <summary>The looks of personal offers.</summary>
public sealed class CRMOptionContainer : TableContainer
{
    [Rows("SelectCRM")] public List<SelectCRMOptionData> sitems = [];
    [Rows("EventCRM")] public List<EventCRMOptionData> eitems = [];
}

/// <summary>The packages that the buyer of an offer may choose from.</summary>
public sealed class CRMOptionTable : BaseTable<int, List<SelectCRMOptionData>, CRMOptionContainer, CRMOptionTable>
{
    public List<SelectCRMOptionData>? GetSelectCRMData(int groupID) => Get(groupID);

    protected override bool Build(StringBuilder message, CRMOptionContainer container, bool checkValidity)
    {
        foreach (var group in container.sitems.GroupBy(row => row.CRMGroup))
            Items[group.Key] = [.. group];
        return Succeed(message, Items.Count);
    }
}
