namespace Rules.Shop.Records;

/// <summary>A product that the player can buy only until a date.</summary>
public sealed class LimitedProduct
{
    [JsonAttrib] public int ProductID { get; set; }
    [JsonAttrib] public int BuyCount { get; set; }
    [JsonAttrib] public DateTime ExpireDate { get; set; }
}

/// <summary>An event that the shop announces.</summary>
public sealed class ShopEventData
{
    [JsonAttrib] public int EventID { get; set; }
    [JsonAttrib] public int OrderNo { get; set; }

    /// <summary>"CRM", or the kind of a pass.</summary>
    [JsonAttrib] public string EventType { get; set; } = "";

    /// <summary>Of the offer or the pass.</summary>
    [JsonAttrib] public int ID { get; set; }
    [JsonAttrib] public string EventImage { get; set; } = "";
    [JsonAttrib] public string EventName { get; set; } = "";
    [JsonAttrib] public string EventDesc { get; set; } = "";
    [JsonAttrib] public DateTime StartTime { get; set; }
    [JsonAttrib] public DateTime EndTime { get; set; }
}

/// <summary>How often the player bought something in one of the shops with a coin of their own.</summary>
public sealed class CoinShopInfo
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long MemberIdx { get; set; }
    [JsonAttrib(Name = "PRODUCT_ID")] public int ProductId { get; set; }
    [JsonAttrib(Name = "BUY_COUNT")] public int BuyCount { get; set; }

    /// <summary>From then on the count is 0 again.</summary>
    [JsonAttrib(Name = "EXPIRED_DATE")] public DateTime ExpiredDate { get; set; }
}

/// <summary>The player's subscription.</summary>
public sealed class SubscriptionAutoInfo
{
    [JsonAttrib] public int ID { get; set; }

    /// <summary>Months paid so far.</summary>
    [JsonAttrib(Name = "AUTO_COUNT")] public int AutoCount { get; set; }
    [JsonAttrib(Name = "EXPIRED_DATE")] public DateTime ExpiredDate { get; set; }

    /// <summary>Whether the reward of each month was taken.</summary>
    [JsonAttrib(Name = "REWARD_LIST")] public Dictionary<int, bool> RewardInfo { get; set; } = [];

    [JsonAttrib(Name = "USE_PROMOTION")] public bool UsePromotion { get; set; }
}

public enum eSubscriptionStateType
{
    NONE,
    SUBSCRIBING,
    EXPIRED,
}

/// <summary>A product on the server's list, and how often the player bought it.</summary>
public sealed class ShopProductData
{
    [JsonAttrib] public int order { get; set; }
    [JsonAttrib] public int productId { get; set; }

    /// <summary>Cheaper than usual.</summary>
    [JsonAttrib] public bool sale { get; set; }
    [JsonAttrib] public int price { get; set; }
    [JsonAttrib] public DateTime expireddate { get; set; }
    [JsonAttrib] public int buyCount { get; set; }
}
