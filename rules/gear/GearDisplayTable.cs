/*
 * Holds the show-cases of gear in two lookups: display rows by major group, and the places of
 * single pieces by display type. A display row's MinorGroupType and a detail row's GearStatType
 * share one enum, which links the two. Build groups the rows but keeps them in file order; the
 * order columns are not applied here.
 */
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

/// <summary>Which gear there is to see, and in which order. The screen sorts by it.</summary>
public sealed class GearDisplayTable : BaseTable<int, List<GearDisplayOrderData>, GearDisplayContainer, GearDisplayTable>
{
    readonly Dictionary<GearDisplayType, List<GearDisplayDetailOrderData>> _details = [];

    public IReadOnlyDictionary<int, List<GearDisplayOrderData>> GearDisplayOrderDictionary => Items;

    public List<GearDisplayOrderData>? GetGearDisplayOrderDatas(int majorGroupID) => Get(majorGroupID);

    /// <summary>
    /// Null for a type without detail rows; otherwise the stored list, not a copy.
    /// </summary>
    public List<GearDisplayDetailOrderData>? GetGearDisplayDetailOrderDatas(GearDisplayType type) => _details.GetValueOrDefault(type);

    public override void Release()
    {
        base.Release();
        // Build only overwrites the types it meets, so without this a type missing from the next
        // file would keep its old rows.
        _details.Clear();
    }

    protected override bool Build(StringBuilder message, GearDisplayContainer container, bool checkValidity)
    {
        foreach (var group in container.GearDisplayOrderList.GroupBy(row => row.MajorGroupID))
            Items[group.Key] = [.. group];
        foreach (var group in container.GearDisplayDetailOrderList.GroupBy(row => row.GearStatType))
            _details[group.Key] = [.. group];
        return Succeed(message, Items.Count);
    }
}
