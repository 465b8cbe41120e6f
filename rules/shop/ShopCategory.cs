namespace Rules.Shop;

/// <summary>The shop that a product belongs to.</summary>
public enum ShopCategory
{
    ROTATION = 0, CRM, BOX, OTHER, GOLD, CASH, TERM, CRMEVENT, COSTUMEBOX, STAFF,
    NONSHOP = 10, GYMPOINT, CRMTEST, SEASONPASS, EVENT, GYMTRAININGGOODS, CRMMONTHLY, CRMWEEKLY, SUBSCRIPTION, CRMCOSTUME,
    CRMADDSHOP1 = 20, CRMADDSHOP2, CRMADDSHOP3, CRMADDSHOP4, CRMADDSHOP5, ATTENDANCE, STEPSEASONPASS, CUSTOMPACK,

    // Shelves with a coin of their own
    CLANCOIN = 40, KNOCKOUTCOIN, MASTERCOIN,
}

/// <summary>Whatever has a price.</summary>
public interface IPurchasable
{
    int productID { get; set; }

    /// <summary>One of <see cref="RewardTypes"/>, or "USD" for the store.</summary>
    string priceType { get; set; }
    int priceAmount { get; set; }
}
