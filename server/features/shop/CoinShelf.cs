namespace Server;

/// <summary>What a shop with a coin of its own sells, whatever its table calls things.</summary>
/// <param name="Most">So often until the shelf is filled anew; 0 is never.</param>
/// <param name="Coin">The item that it is paid in.</param>
public readonly record struct CoinProduct(int Id, int Price, int Most, int Package, int Coin);

/// <summary>How often somebody bought a product of such a shop.</summary>
public sealed class CoinPurchase
{
    [JsonAttrib] public int ProductId { get; set; }
    [JsonAttrib] public int Count { get; set; }
    [JsonAttrib] public DateTime Renews { get; set; }
}

/// <summary>The shops of the clan, the knock-out and the master league: one rule with three coins. Each keeps a list of its own.</summary>
public static class CoinShelf
{
    /// <summary>Pays, counts and gives. The answer names the coins that are left.</summary>
    /// <param name="renews">When the counts begin anew.</param>
    public static CoinPurchase Buy(Request request, CoinProduct product, List<CoinPurchase> bought, DateTime renews)
    {
        bought.RemoveAll(one => one.Renews <= request.Now);
        if (bought.Find(one => one.ProductId == product.Id) is not { } known)
            bought.Add(known = new() { ProductId = product.Id, Renews = renews });
        request.Require(known.Count < product.Most, "The player has bought all that he may");
        request.Require(request.Account.Get<Bag>().Count(product.Coin) >= product.Price, "The player has too few coins", ExceptionCodes.KNOCKOUT_SHOP_ERROR);

        request.Account.Pay(RewardTypes.REWARD_ITEM, product.Price, product.Coin);
        known.Count++;
        var package = RewardTable.Instance.GetPackageItem(product.Package) ?? throw new Refusal(ExceptionCodes.SHOP_CANNOT_FIND_ITEM_DATA, "The shop has nothing to give for this");
        request.Tell("PRICE_ITEM", request.Account.Get<Bag>().Find(product.Coin));
        request.Tell("REWARD_ITEM_INFO", package.SelectMany(reward => request.Account.Give(reward, request.Now)).ToList());
        request.TellAccount();
        return known;
    }
}
