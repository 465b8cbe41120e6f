namespace Game.Data;

/// <summary>What things are worth in diamonds, by what the shop takes for them.</summary>
sealed class Worth
{
    /// <summary>For one of each, on every shelf that has it.</summary>
    public Dictionary<(string Kind, int Id), List<(ShopBaseData Product, double Price)>> Prices { get; } = [];

    public Worth()
    {
        // Gold comes first, since it pays for others, and the cheap shelf of the day last. What each player buys only once is a present.
        var products = ShopPurchaseTable.Instance.shopitems.Values.Where(product => product is not (CRMProductData or OtherProductData { AddSaleCount: 1 }));
        foreach (var product in products.OrderBy(product => product switch { GoldProductData => 0, RotationProductData => 2, _ => 1 }))
        {
            if (ContentsOf(product) is [{ VALUE: > 0 } only] && InDiamonds(product.priceType, product.priceAmount) is > 0 and var price)
                (Prices.TryGetValue((only.TYPE, only.ID), out var known) ? known : Prices[(only.TYPE, only.ID)] = []).Add((product, price / only.VALUE));
        }
    }

    /// <summary>None where the shop has no price for something of it.</summary>
    public double? Of(IEnumerable<RewardItem> rewards)
    {
        var sum = 0.0;
        foreach (var reward in rewards)
        {
            if (reward.TYPE == RewardTypes.REWARD_CASH)
                sum += reward.VALUE;
            else if (Prices.TryGetValue((reward.TYPE, reward.ID), out var prices))
                sum += reward.VALUE * prices[0].Price;
            else
                return null;
        }
        return sum;
    }

    public double? InDiamonds(string kind, int amount) => kind switch
    {
        RewardTypes.REWARD_CASH => amount,
        RewardTypes.REWARD_GOLD when Prices.TryGetValue((RewardTypes.REWARD_GOLD, 0), out var gold) => amount * gold[0].Price,
        _ => null,
    };

    public static IReadOnlyList<RewardItem> ContentsOf(ShopBaseData product) => product switch
    {
        GoldProductData gold => [new(RewardTypes.REWARD_GOLD, 0, gold.itemCount)],
        OtherProductData other => [new(other.ItemType, other.itemID, other.itemCount)],
        GympointProduct points => [new(RewardTypes.REWARD_GYM_POINT, 0, points.ItemCount)],
        BoxSaleData box => [new(RewardTypes.REWARD_BOX, box.boxID, 1)],
        RotationProductData daily => [new(daily.itemType, daily.itemID, daily.value)],
        CoinProductData coins => RewardTable.Instance.GetPackageItem(coins.Package) ?? [],
        CRMProductData offer => [.. offer.packageidlist.SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? [])],
        _ => [],
    };
}
