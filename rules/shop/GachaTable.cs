namespace Rules.Shop;

/// <summary>A way to pay for a draw.</summary>
public sealed record GachaPriceItem
{
    [JsonAttrib(Name = "GachaItemIdx")] [Column("GachaItemIdx")] public int GachaIdx;
    [JsonAttrib(Name = "GachaItemName")] [Column("GachaItemName")] public string GachaName = "";
    [JsonAttrib] public string DisplayGameItemText = "";
    [JsonAttrib(Name = "GachaSalesIdx")] [Column("GachaSalesIdx")] public int PriceId;
    [JsonAttrib] public string PriceType = "";
    [JsonAttrib] public int PriceItemId;
    [JsonAttrib] public int PriceAmount;

    /// <summary>With so many draws there comes a bonus; 0 without one. To a player the server tells how many are left.</summary>
    [JsonAttrib] public int BonusSalesCount;

    /// <summary>Levels of players who may pay so.</summary>
    [JsonAttrib] public int UserMinLevel;
    [JsonAttrib] public int UserMaxLevel = int.MaxValue;

    /// <summary>A sale: so many draws a day are cheaper.</summary>
    [JsonAttrib] public bool IsDiscountSales;
    [JsonAttrib] public int SalesCount;

    /// <summary>The poster above the machine.</summary>
    [JsonAttrib] public string GachaShopImageUrl = "";

    public bool IsFor(int level) => level >= UserMinLevel && level <= UserMaxLevel;
}

/// <summary>Something that may come out.</summary>
public sealed class GachaItemSaleInfo
{
    [Column("GachaItemIdx")] public int GachaIdx;
    [JsonAttrib(Name = "REWARD_TYPE")] [Column("RewardType")] public string GameItemType = "";
    [JsonAttrib(Name = "REWARD_ITEM_ID")] [Column("RewardID")] public int GameItemID;
    [JsonAttrib(Name = "REWARD_AMOUNT")] [Column("RewardValue")] public int GameItemAmount;

    /// <summary>Of a hundred draws so many bring it.</summary>
    [JsonAttrib] public int ProbWeight;

    /// <summary>The same for the bonus.</summary>
    [JsonAttrib] public int BonusProbWeight;

    public RewardItem Reward => new(GameItemType, GameItemID, GameItemAmount);
}

public sealed class GachaContainer : TableContainer
{
    [Rows("Gacha")] public List<GachaPriceItem> prices = [];
    [Rows("GachaPool")] public List<GachaItemSaleInfo> pool = [];
}

/// <summary>Machines from which something comes by chance: the ways to pay, by their id, and what lies in each.</summary>
public sealed class GachaTable : BaseTable<int, GachaPriceItem, GachaContainer, GachaTable>
{
    public ILookup<int, GachaItemSaleInfo> Pool { get; private set; } = Array.Empty<GachaItemSaleInfo>().ToLookup(item => item.GachaIdx);

    protected override bool Build(StringBuilder message, GachaContainer container, bool checkValidity)
    {
        Pool = container.pool.ToLookup(item => item.GachaIdx);
        foreach (var machine in Pool.Where(machine => machine.Sum(item => item.ProbWeight) != 100))
            message.AppendLine($"GachaTable: the chances of {machine.Key} don't add up to 100");
        return AddRows(message, container.prices, row => row.PriceId);
    }
}
