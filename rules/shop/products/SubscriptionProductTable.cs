namespace Rules.Shop.Products;

/// <summary>What a subscription does for its owner.</summary>
public enum eSubscriptionBenefitType
{
    BOX_OPEN_RESERVATION,
    PREVENTION_LEAGUE_DEGRADE,
    GROUPMATCH_EXTRA_RECHARGE,
    ROTATIONSHOP_EXTRA_REFRESH,
    GYMPOINT_EXTRA_MAX_RECHARGE,
    AP_MAX_RETENTION_SUBSCRIBING,
    ADDITIONAL_WINNINGPOINT_GRADE_S,
    ADDITIONAL_WINNINGPOINT_GRADE_A,
    ADDITIONAL_WINNINGPOINT_GRADE_B,
    ADDITIONAL_WINNINGPOINT_GRADE_F,
}

/// <summary>A subscription.</summary>
public sealed class SubscriptionProductData : ShopBaseData
{
    public string Name = "";
    public int Day;

    public override ShopCategory category => ShopCategory.SUBSCRIPTION;
}

/// <summary>What so many paid months bring.</summary>
public sealed class SubscriptionData
{
    public int ProductID;
    public int CumulativeStep;
    public int BenefitID;
    public string BtnString = "";
    public int RewardPackageID;
    public int RewardPackageID_Costume;
}

/// <summary>A benefit of a group.</summary>
public sealed class SubscriptionBenefitData
{
    public int BenefitID;
    public eSubscriptionBenefitType BenefitType;
    public int BenefitValue;
}

/// <summary>A benefit as players read it.</summary>
public sealed class BenefitListData
{
    public int BenefitListID;
    public string BenefitIcon = "";
    public string BenefitTitle = "";
    public string BenefitDesc = "";
}

/// <summary>Clothes that a subscription brings, as players read it.</summary>
public sealed class CostumeBenefitListData
{
    public int CostumeBenefitListID;
    public int ItemID;
    public string CostumeBenefitTitle = "";
    public string CostumeBenefitDesc = "";
}

/// <summary>The clothes that a subscription brings one boxer.</summary>
public sealed class SubscriptionDefaultCostume
{
    public int ProductID;
    [Column("RewardCostumeID")] public List<int> RewardCostumeIDList = [];
    public int DefaultCostumeID;
    public int CharacterID;
}

/// <summary>What is sold by subscription.</summary>
public sealed class SubscriptionProductContainer : TableContainer
{
    [Rows("SubscriptionProduct")] public List<SubscriptionProductData> productItems = [];
    [Rows("SubscriptionData")] public List<SubscriptionData> items = [];
    [Rows("SubscriptionBenefit")] public List<SubscriptionBenefitData> benefitItem = [];
    [Rows("BenefitList")] public List<BenefitListData> benefitListItems = [];
    [Rows("CostumeBenefitList")] public List<CostumeBenefitListData> costumeBenefitListItems = [];
    [Rows("SubscriptionDefaultCostume")] public List<SubscriptionDefaultCostume> SubscriptionDefaultCostumeItems = [];
}
