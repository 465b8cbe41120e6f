namespace Rules.Gear;

/// <summary>A show-case: which stats it shows, and in which order.</summary>
public sealed class GearDisplayOrderData
{
    public int MajorGroupID;
    public GearDisplayType MinorGroupType;
    public int Order;
    public string MajorGroupName = "";
    public string MajorGroupIcon = "";
    public string MinorGroupName = "";
}

/// <summary>Where gear stands in its show-case.</summary>
public sealed class GearDisplayDetailOrderData
{
    public int GearUniqueID;
    public GearDisplayType GearStatType;
    public int GearDetailOrder;
}

/// <summary>The show-cases of gear.</summary>
public sealed class GearDisplayContainer : TableContainer
{
    [Rows("GearDisplayOrder")] public List<GearDisplayOrderData> GearDisplayOrderList = [];
    [Rows("GearDisplayDetailOrder")] public List<GearDisplayDetailOrderData> GearDisplayDetailOrderList = [];
}
