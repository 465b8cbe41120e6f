namespace Game.Features.Shop.Counter;

/// <summary>Something at once, and more every day for a while. The card tells both as long as it can be bought.</summary>
public sealed class UIShopProductTerm : UIShopProductBase
{
    public UILabelHelper _firstRewardItemDesc = null!, _firstRewardItemValue = null!, _dailyRewardItemDesc = null!, _dailyRewardItemValue = null!;

    TermProductData row => Row as TermProductData ?? throw new InvalidOperationException($"{Row.productID} runs for no term");

    TermProductItem item => TermProductTable.Instance.GetSubItemData(productId) ?? throw new InvalidOperationException($"{Row.productID} brings nothing");

    static bool IsFirstPurchase => AccountDataManager.WealthData is { IsFirstPurchase: true };

    int FirstReward => item.FirstRewardValue * (IsFirstPurchase ? 2 : 1);

    public override UIShopProductData Goods => new(row.Image, row.Name,
        $"{Format(item.FirstRewardItemDesc, 0)}: {Format(item.FirstRewardValueDesc, FirstReward)}\n{Format(item.DailyRewardItemDesc, row.Period)}: {Format(item.DailyRewardValueDesc, item.DailyRewardValue)}",
        0, IsFirstPurchase ? "Shop_Notice_First" : "", runsUntil: ShopManager.instance.GetTermExpiredDate(productId));

    public override void RefreshSlotUI()
    {
        base.RefreshSlotUI();
        new[] { _firstRewardItemDesc, _firstRewardItemValue, _dailyRewardItemDesc, _dailyRewardItemValue }.SafeSetActives(!IsSoldOut);
        _firstRewardItemDesc.SetTextWithId(item.FirstRewardItemDesc);
        _firstRewardItemValue.SetTextWithId(item.FirstRewardValueDesc, [FirstReward]);
        _dailyRewardItemDesc.SetTextWithId(item.DailyRewardItemDesc, [row.Period]);
        _dailyRewardItemValue.SetTextWithId(item.DailyRewardValueDesc, [item.DailyRewardValue]);
    }

    static string? Format(string key, int value) => StringTable.Instance.Format(key, value);
}
