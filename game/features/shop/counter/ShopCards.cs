namespace Game.Features.Shop.Counter;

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
    public override (string type, int amount) Price => (Row.priceType, ShopManager.SalePrice(SaleEvent_Type.Shop_Coin, Row.priceAmount));

    public override ShopGoods Goods => Row is GoldProductData row
        ? new(row.icon, row.name, Text("Shop_Gold_Desc"), row.itemCount, NoticeOf(row.notice)) : throw new InvalidOperationException($"{Row.productID} is no pack of gold");
}

/// <summary>Something at once, and more every day for a while.</summary>
public sealed class UIShopProductTerm : UIShopProductBase
{
    public override ShopGoods Goods
    {
        get
        {
            if (Row is not TermProductData row || TermProductTable.Instance.GetSubItemData(productId) is not { } item)
                throw new InvalidOperationException($"{Row.productID} brings nothing");

            var isFirst = AccountDataManager.WealthData is { IsFirstPurchase: true };
            var first = StringTable.Instance.Format(item.FirstRewardItemDesc, item.FirstRewardValue * (isFirst ? 2 : 1));
            var daily = StringTable.Instance.Format(item.DailyRewardItemDesc, item.DailyRewardValue, row.Period);
            return new(row.Image, row.Name, $"{first}\n{daily}", 0, isFirst ? "Shop_Notice_First" : "", runsUntil: ShopManager.instance.GetTermExpiredDate(productId));
        }
    }
}

/// <summary>Boxes open as soon as they are bought.</summary>
public class UIShopProductBox : UIShopProductBase
{
    public override (string type, int amount) Price =>
        (Row.priceType, Row is BoxProductData ? ShopManager.SalePrice(SaleEvent_Type.Shop_Box, Row.priceAmount) : Row.priceAmount);

    public override ShopGoods Goods => Row is BoxSaleData row
        ? new(row.icon, row.name, Contents(row.boxID), 0, NoticeOf(row.notice), box: row.boxID) : throw new InvalidOperationException($"{Row.productID} is no box");

    internal static string Contents(int boxId) => BoxTable.Instance.GetBoxData(boxId) is { } box
        ? string.Join('\n', new[] { box.Info_A_Value, box.Info_B_Value, box.Info_C_Value, box.Info_D_Value }.Where(key => key.Length > 0).Select(Text)) : "";
}

/// <summary>Each further piece of a day is dearer.</summary>
public sealed class UIShopProductGymPoint : UIShopProductBase
{
    int Bought => ShopService.CountOf(ShopCategory.GYMPOINT, productId);

    public override (string type, int amount) Price => (Row.priceType, CommonLogicFunc.GetGymPointPrice(Row.priceAmount, Bought, 1));

    public override (int pieces, int price)? Rest =>
        Row is GympointProduct row && row.BuyCount - Bought is > 1 and var left ? (left, CommonLogicFunc.GetGymPointPrice(row.priceAmount, Bought, left)) : null;

    public override ShopGoods Goods => Row is GympointProduct row
        ? new(row.Icon, row.Name, Text(row.descID), row.ItemCount, left: row.BuyCount - Bought) : throw new InvalidOperationException($"{Row.productID} brings no gym points");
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

/// <summary>Something of today: gear, things or a box. Each further piece is dearer, and two places have to be opened first.</summary>
public sealed class UIShopProductRotation : UIShopProductBase
{
    RotationProductData row => (RotationProductData)Row;

    ShopRotationData place => ShopService.Rotation?.Find(productId) ?? default;

    public override (string type, int amount) Price => place.isOpen
        ? (row.priceType, CommonLogicFunc.GetRotationPrice(row.priceAmount, Math.Min(place.buyCount, row.limitCount - 1), 1))
        : (RewardTypes.REWARD_CASH, (int)ConstantTable.Instance[IsFirstLock ? ConstantsType.RotationProduct_07SlotUnlockPrice : ConstantsType.RotationProduct_08SlotUnlockPrice]);

    public override ShopGoods Goods
    {
        get
        {
            var (icon, name, desc, grade) = Describe();
            return new(icon, name, desc, row.value > 1 ? row.value : 0, box: row.itemType == RewardTypes.REWARD_BOX ? row.itemID : 0,
                left: place.isOpen ? row.limitCount - place.buyCount : null, grade: grade, isLocked: !place.isOpen);
        }
    }

    public override (int pieces, int price)? Rest =>
        place.isOpen && row.limitCount - place.buyCount is > 1 and var left ? (left, CommonLogicFunc.GetRotationPrice(row.priceAmount, place.buyCount, left)) : null;

    bool IsFirstLock => place.place == ShopRotationInfoData.ProductCount - 1;

    /// <summary>Opens the place when it is closed, for good.</summary>
    public override void OnClickBuyItem()
    {
        if (place.isOpen)
            base.OnClickBuyItem();
        else if (CanPay())
            ShopService.RequestPurchaseRotationShopProductSlot(IsFirstLock ? 1 : 2, () =>
            {
                if (!isGone)
                    Refresh();
            });
    }

    (string icon, string name, string desc, int grade) Describe()
    {
        if (row.itemType == RewardTypes.REWARD_BOX && BoxTable.Instance.GetBoxData(row.itemID) is { } box)
            return (box.BoxImage, box.BoxName, UIShopProductBox.Contents(row.itemID), 0);

        return GameItemTable.Instance.GetItemData(row.itemID) is { } item
            ? (item.iconName, item.nameID, Text(item.descID), (item as GearItemData)?.rarity ?? 0) : ("gold", row.itemDesc, "", 0);
    }
}
