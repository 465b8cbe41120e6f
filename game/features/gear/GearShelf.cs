namespace Game.Features.Gear;

/// <summary>Gear that lies on the shelf of the day for gold: the way on for whoever has gold, and nothing left to let his own gear grow with.</summary>
public static class GearShelf
{
    /// <summary>The best that he can pay easily, of what is there to grow with: a young piece hits no harder for its grade. None before the shop was asked.</summary>
    /// <param name="finest">The grade of what would grow: nobody uses up anything better for it.</param>
    public static RotationProductData? Best(GearItemType type, int finest = (int)Rarity.Max)
    {
        if (!ContentsUnlock.IsUnlock("InAppMode") || AccountDataManager.UserData?.MainCharacterData is not { } boxer)
            return null;

        return ShopService.Rotation?.GetRotationDataList()
            .Where(static place => place.IsSlotOpen && RotationProductTable.Instance.Get(place.rotationProductId)?.limitCount > place.rotationProductBuyCount)
            .Select(static place => RotationProductTable.Instance.Get(place.rotationProductId)!)
            .Where(row => row.priceType == RewardTypes.REWARD_GOLD && AccountDataManager.WealthData?.PaysEasily(PriceOf(row)) == true
                && GameItemTable.Instance.GetGear(row.itemID) is { } gear && gear.gearItemType == type && gear.rarity <= finest && GearAdvice.IsPlain(boxer, gear))
            .MaxBy(static row => GameItemTable.Instance.GetGear(row.itemID)!.rarity);
    }

    /// <summary>Asks the shop what lies there today.</summary>
    public static void Load()
    {
        if (ContentsUnlock.IsUnlock("InAppMode"))
            ShopService.RequestShopProductData(static (_, _) => { });
    }

    public static int PriceOf(RotationProductData row) => CommonLogicFunc.GetRotationPrice(row.priceAmount, ShopService.Rotation?.Find(row.productID)?.rotationProductBuyCount ?? 0, 1);

    /// <summary>Buys it, and puts it on where it is better than what the boxer wears.</summary>
    public static void Buy(RotationProductData row, Action done) => ResourceShortage.CheckInventory(1, () => ShopService.RequestPurchaseShopProduct(row.productID, (_, _) =>
    {
        if (GearBoxer.Data is { } boxer && GearAdvice.Better(boxer)?.gear is { } better && better.id == row.itemID)
            GearBoxer.PutOn(better, GearAdvice.Best(boxer).First(pair => pair.Value.sn == better.sn).Key, _ => done());
        else
            done();
    }));
}
