namespace Server;

/// <summary>How often a player bought what is sold only a few times.</summary>
public sealed class ShopVisits
{
    [JsonAttrib] public List<LimitedProduct> Limited { get; set; } = [];

    public int CountOf(int productId) => Limited.Find(product => product.ProductID == productId)?.BuyCount ?? 0;

    public void Add(int productId, int count)
    {
        if (Limited.Find(product => product.ProductID == productId) is { } known)
            known.BuyCount += count;
        else
            Limited.Add(new() { ProductID = productId, BuyCount = count, ExpireDate = DateTime.MaxValue });
    }
}
