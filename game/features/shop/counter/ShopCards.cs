namespace Game.Features.Shop.Counter;

/// <summary>Diamonds, for real money. The first purchase of all brings its pack twice, and the cheapest pack says so.</summary>
public sealed class UIShopProductCash : UIShopProductBase
{
    public override UIShopProductData Goods => Row is CashProductData row
        ? AccountDataManager.WealthData is { IsFirstPurchase: true }
            ? new(row.icon, row.name, StringTable.Instance.Format("Shop_Diamonds_First", 2 * row.ItemCount) ?? "", row.ItemCount, "Shop_Notice_First")
            : new(row.icon, row.name, Text("Shop_Diamonds_Desc"), row.ItemCount, row.notice)
        : throw new InvalidOperationException($"{Row.productID} is no pack of diamonds");
}

public sealed class UIShopProductGold : UIShopProductBase
{
    public override (string type, int amount) Price => (Row.priceType, ShopManager.SalePrice(SaleEvent_Type.Shop_Coin, Row.priceAmount));

    public override UIShopProductData Goods => Row is GoldProductData row
        ? new(row.icon, row.name, Text("Shop_Gold_Desc"), row.itemCount, NoticeOf(row.notice), sale: SaleRate) : throw new InvalidOperationException($"{Row.productID} is no pack of gold");
}

/// <summary>Something at once, and more every day for a while.</summary>
public sealed class UIShopProductTerm : UIShopProductBase
{
    public override UIShopProductData Goods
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

/// <summary>Boxes open as soon as they are bought. The price of a small card first asks, with all that may be in the box.</summary>
public class UIShopProductBox : UIShopProductBase
{
    BoxData? Box => BoxTable.Instance.GetBoxData(productBoxID);

    int productBoxID => Row is BoxSaleData row ? row.boxID : throw new InvalidOperationException($"{Row.productID} is no box");

    public override (string type, int amount) Price => (Row.priceType, ShopManager.SalePrice(SaleEvent_Type.Shop_Box, Row.priceAmount));

    public override UIShopProductData Goods => Row is BoxSaleData row
        ? new(row.icon, row.name, Contents(productBoxID), 0, NoticeOf(row.notice), productBoxID: productBoxID, sale: SaleRate) : throw new InvalidOperationException($"{Row.productID} is no box");

    /// <summary>Places that its contents need among the gear.</summary>
    protected virtual int Room => Box?.InventoyCheckValue ?? 0;

    /// <summary>What may be in it and the price, before anything is spent.</summary>
    public void OnClickRewardBox()
    {
        if (Box is { } box && !IsSoldOut && Price is (RewardTypes.REWARD_CASH, var diamonds))
            UIPopupShortcut.ShowRewardBoxPopup(box, isOpenNow: true, diamonds, slotid: null, OnOpenButton: null, OnClickBuyItem);
        else
            OnClickPurchase();
    }

    public override void OnClickBuyItem()
    {
        if (!IsSoldOut && CanPay(Price.amount) && (Room == 0 || UIPopupShortcut.CheckGearInventory(Room, skipPopup: true, onHCShort: null)))
            Request(0);
    }

    internal static string Contents(int boxId) => BoxTable.Instance.GetBoxData(boxId) is { } box
        ? string.Join('\n', new[] { box.Info_A_Value, box.Info_B_Value, box.Info_C_Value, box.Info_D_Value }.Where(key => key.Length > 0).Select(Text)) : "";
}

/// <summary>Clothes need no room among the gear, and are never in a sale.</summary>
public sealed class UIShopProductCostumeBox : UIShopProductBox
{
    public override (string type, int amount) Price => (Row.priceType, Row.priceAmount);

    protected override int Room => 0;
}

/// <summary>Each further piece of a day is dearer. The price of a small card asks how many.</summary>
public sealed class UIShopProductGymPoint : UIShopProductBase
{
    GympointProduct gymPointdata => Row as GympointProduct ?? throw new InvalidOperationException($"{Row.productID} brings no gym points");

    int Bought => ShopService.CountOf(ShopCategory.GYMPOINT, productId);

    public override (string type, int amount) Price => (Row.priceType, CommonLogicFunc.GetGymPointPrice(Row.priceAmount, Bought, 1));

    public override (int pieces, int price)? Rest =>
        gymPointdata.BuyCount - Bought is > 1 and var left ? (left, CommonLogicFunc.GetGymPointPrice(Row.priceAmount, Bought, left)) : null;

    public void OnClickBuyGymPoint() => UIPopupShortcut.ShowGymPointPopup(() =>
    {
        if (!isGone)
            RefreshSlotUI();
    }, gymPointdata);

    public override UIShopProductData Goods => new(gymPointdata.Icon, gymPointdata.Name, Text(gymPointdata.descID), gymPointdata.ItemCount, left: gymPointdata.BuyCount - Bought,
        expiredTime: Bought < gymPointdata.BuyCount ? null : ShopService.NextDay);
}

/// <summary>Drinks, bars and the like. Some are sold only a few times to each player.</summary>
public sealed class UIShopProductOther : UIShopProductBase
{
    public override UIShopProductData Goods => Row is OtherProductData row
        ? new(row.icon, row.name, Text(row.descID), row.itemCount, row.notice,
            left: row.AddSaleCount > 0 ? row.AddSaleCount - (AccountDataManager.WealthData?.GetLimitedProductInfo(productId)?.BuyCount ?? 0) : null,
            owned: row.IsShowCurrentAmount ? QuorinsInventory.GetItemCount(row.itemID) : null)
        : throw new InvalidOperationException($"{Row.productID} is of another kind");
}
