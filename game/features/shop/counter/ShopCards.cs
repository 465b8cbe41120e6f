namespace Game.Features.Shop;

/// <summary>Diamonds, for real money. The first purchase of all brings its pack twice.</summary>
public sealed class UIShopProductCash : UIShopProductBase
{
    public override ShopGoods Goods => Row is CashProductData row
        ? AccountDataManager.WealthData is { IsFirstPurchase: true }
            ? new(row.icon, row.name, Text("Shop_Diamonds_First"), row.ItemCount, "Shop_Notice_First")
            : new(row.icon, row.name, Text("Shop_Diamonds_Desc"), row.ItemCount, row.notice)
        : throw new InvalidOperationException($"{Row.productID} is no pack of diamonds");
}

public sealed class UIShopProductGold : UIShopProductBase
{
    public override ShopGoods Goods => Row is GoldProductData row
        ? new(row.icon, row.name, Text("Shop_Gold_Desc"), row.itemCount, row.notice) : throw new InvalidOperationException($"{Row.productID} is no pack of gold");
}

/// <summary>Boxes open as soon as they are bought.</summary>
public sealed class UIShopProductBox : UIShopProductBase
{
    public override ShopGoods Goods => Row is BoxProductData row
        ? new(row.icon, row.name, Contents(row.boxID), 0, row.notice) : throw new InvalidOperationException($"{Row.productID} is no box");

    static string Contents(int boxId) => BoxTable.Instance.GetBoxData(boxId) is { } box
        ? string.Join('\n', new[] { box.Info_A_Value, box.Info_B_Value, box.Info_C_Value }.Where(key => key.Length > 0).Select(Text)) : "";
}

/// <summary>Drinks, bars and the like. Some are sold only a few times to each player.</summary>
public sealed class UIShopProductOther : UIShopProductBase
{
    public override ShopGoods Goods => Row is OtherProductData row
        ? new(row.icon, row.name, Text(row.descID), row.itemCount, row.notice,
            left: row.AddSaleCount > 0 ? row.AddSaleCount - (AccountDataManager.WealthData?.GetLimitedProductInfo(productId)?.BuyCount ?? 0) : null,
            owned: row.IsShowCurrentAmount ? QuorinsInventory.GetItemCount(row.itemID) : null)
        : throw new InvalidOperationException($"{Row.productID} is of another kind");
}
