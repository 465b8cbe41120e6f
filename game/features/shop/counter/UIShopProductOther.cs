namespace Game.Features.Shop.Counter;

/// <summary>Drinks, bars and the like. Some are sold only a few times to each player.</summary>
public sealed class UIShopProductOther : UIShopProductBase
{
    public override UIShopProductData Goods => Row is OtherProductData row
        ? new(row.icon, row.name, Text(row.descID), row.itemCount, row.notice,
            left: row.AddSaleCount > 0 ? row.AddSaleCount - (Bought?.BuyCount ?? 0) : null,
            expiredTime: row.SaleDay > 0 && Bought?.BuyCount >= row.AddSaleCount ? Bought.ExpireDate : null,
            owned: !row.IsShowCurrentAmount ? null
                : row.ItemType == RewardTypes.REWARD_BOSS_BATTLE_TICKET ? AccountDataManager.WealthData?.BossBattleTicket : QuorinsInventory.GetItemCount(row.itemID))
        : throw new InvalidOperationException($"{Row.productID} is of another kind");

    LimitedProduct? Bought => AccountDataManager.WealthData?.GetLimitedProductInfo(productId);
}
