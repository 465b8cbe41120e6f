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
}

/// <summary>Members of the staff for hire.</summary>
public sealed class StaffProductContainer : TableContainer
{
    [Rows("StaffProduct")] public List<StaffProductData> items = [];
    [Rows("StaffItem")] public List<StaffProductItem> sitems = [];
}
