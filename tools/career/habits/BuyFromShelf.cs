namespace Career;

/// <summary>
/// Buys from the shelf of the day: gear, by which his own grows, and materials that his own lacks for its next grade. Until the gym wants his gold, he
/// has the shelf filled again.
/// </summary>
sealed class BuyFromShelf : IHabit
{
    const int ToSpare = 10_000, GymOpens = 10;

    public int Order => 31;

    static int RefillPrice => (int)ConstantTable.Instance[ConstantsType.RotationProduct_RefreshPrice];

    public void Act(Player player)
    {
        if (player.Profile.Level < 5 || player.Account.Get<ShopRotationInfoData>().lastUpdateDate.Date != player.Now.Date && player.Send("Shop/RequestShopProductList") == null)
            return;

        if (player.Account.Get<ShopRotationInfoData>() is var shelf && !(shelf.rotationProductSlotOpen_7 && shelf.rotationProductSlotOpen_8) && Diamonds(player) > 1000)
            player.Send("Shop/RequestPurchaseRotationShopProductSlot", ("SLOT", shelf.rotationProductSlotOpen_7 ? 2 : 1));

        do
            Buy(player);
        while (player.Profile.Level < GymOpens && player.Profile.Gold > ToSpare && Refill(player));
    }

    static void Buy(Player player)
    {
        foreach (var place in player.Account.Get<ShopRotationInfoData>().GetRotationDataList().Where(place => place.IsSlotOpen).ToList())
            if (RotationProductTable.Instance.Get(place.rotationProductId) is { } row && IsUseful(player, row.itemID) && place.rotationProductBuyCount < row.limitCount
                && ShopTable.Instance.Get(row.productID) is { priceType: RewardTypes.REWARD_GOLD } price && price.priceAmount * 3 < player.Profile.Gold)
                player.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", row.productID), ("PRODUCT_COUNT", 1));
    }

    static bool IsUseful(Player player, int item) => GameItemTable.Instance.GetGear(item) != null
        || player.Worn.Any(gear => gear.GearItemData!.UpgradeMaterials?.Exists(material => material.MaterialId == item && material.Count > player.Account.Get<Bag>().Count(item)) == true);

    static int Diamonds(Player player) => (int)(player.Profile.Cash + player.Profile.BonusCash);

    /// <summary>For a film when one is ready, else for diamonds.</summary>
    static bool Refill(Player player)
    {
        if (AdTable.Instance.Get("RotationShop") is { } film && player.Account.Get<WatchedFilms>().Places.Find(place => place.ID == film.ID)?.IsCooldown(player.Now) != true)
            return player.Send("Shop/RequestRefreshRotationShopProductList", ("AD_ID", film.ID)) != null;

        return player.Account.Get<ShopRotationInfoData>().currentRefreshCount < ConstantTable.Instance[ConstantsType.RotationProduct_RefreshCount]
            && Diamonds(player) >= 5 * RefillPrice && player.Send("Shop/RequestRefreshRotationShopProductList") != null;
    }
}
