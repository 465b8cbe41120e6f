namespace Rules.Shop.Products;

/// <summary>What is paid for.</summary>
public enum StaffPurchaseCategory
{
    Hire,
    Unlock,
    BonusHire,
}

/// <summary>Hiring a member of the staff for some minutes.</summary>
public sealed class StaffProductData : ShopBaseData
{
    public int Period;
    [Column("StaffPurchaseCategory")] public StaffPurchaseCategory StaffPurchaseType;
    public int StaffID;

    public override ShopCategory category => ShopCategory.STAFF;
}

/// <summary>A member of the staff.</summary>
public sealed class StaffProductItem
{
    public int StaffID;
    public StaffOptionType StaffOptionType;
    public int BonusTime;
    public int UnlockAchvID;
    public int LinkedId;
    public string StaffTitle = "";
    public string StaffName = "";
    public string StaffDesc01 = "";
    public string StaffDesc02 = "";
    public string IconImg = "";
    public string SmallIconImg = "";
    public string AlarmIconImg = "";
    public string Modeling = "";
    public string BgImg = "";
    public string AnimHired = "";
    public string AnimUnhired = "";
    public int CommPointAd;
    public int CommPointCoin;
    public int CommPointGold;

    /// <summary>The place for films that hires this one, 0 for none. Its reward is the time in minutes.</summary>
    public int Ad_ID;
}

/// <summary>Members of the staff for hire.</summary>
public sealed class StaffProductContainer : TableContainer
{
    [Rows("StaffProduct")] public List<StaffProductData> items = [];
    [Rows("StaffItem")] public List<StaffProductItem> sitems = [];
}

/// <summary>The products for hiring staff, and whom they hire.</summary>
public sealed class StaffProductTable : BaseTable<int, StaffProductData, StaffProductContainer, StaffProductTable>
{
    readonly OrderedDictionary<int, StaffProductItem> _staff = [];

    public StaffProductData? GetStaffPurchaseData(int id) => Get(id);

    public StaffProductItem? GetStaffData(int id) => _staff.GetValueOrDefault(id);

    public List<StaffProductItem> GetStaffItemList() => [.. _staff.Values];

    public List<StaffProductData> GetAllStaffProduct(int staffId) => [.. Items.Values.Where(row => row.StaffID == staffId)];

    public override void Release()
    {
        base.Release();
        _staff.Clear();
    }

    protected override bool Build(StringBuilder message, StaffProductContainer container, bool checkValidity)
    {
        foreach (var row in container.sitems)
            if (!_staff.TryAdd(row.StaffID, row))
                return Fail(message, $"id:{row.StaffID} is Duplicate!");

        return AddRows(message, container.items, row => row.productID);
    }
}
