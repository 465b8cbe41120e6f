namespace Career;

/// <summary>Buys the gear that lies on the shelf of the day: his own grows by it. Until the gym wants his gold, he has the shelf filled again.</summary>
sealed class BuyShelfGear : IHabit
{
    const int ToSpare = 10_000, GymOpens = 10;

    public int Order => 31;

    static int RefillPrice => (int)ConstantTable.Instance[ConstantsType.RotationProduct_RefreshPrice];

    public void Act(Player player)
    {
        if (player.Profile.Level < 5 || player.Account.Get<ShopRotationInfoData>().lastUpdateDate.Date != player.Now.Date && player.Send("Shop/RequestShopProductList") == null)
            return;

        do
            Buy(player);
        while (player.Profile.Level < GymOpens && player.Profile.Gold > ToSpare && Refill(player));
    }

    static void Buy(Player player)
    {
        foreach (var place in player.Account.Get<ShopRotationInfoData>().GetRotationDataList().Where(place => place.IsSlotOpen).ToList())
            if (RotationProductTable.Instance.Get(place.rotationProductId) is { } row && GameItemTable.Instance.GetGear(row.itemID) != null && place.rotationProductBuyCount < row.limitCount
                && ShopTable.Instance.Get(row.productID) is { priceType: RewardTypes.REWARD_GOLD } price && price.priceAmount * 3 < player.Profile.Gold)
                player.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", row.productID), ("PRODUCT_COUNT", 1));
    }

    /// <summary>For a film when one is ready, else for diamonds.</summary>
    static bool Refill(Player player)
    {
        if (AdTable.Instance.Get("RotationShop") is { } film && player.Account.Get<WatchedFilms>().Places.Find(place => place.ID == film.ID)?.IsCooldown(player.Now) != true)
            return player.Send("Shop/RequestRefreshRotationShopProductList", ("AD_ID", film.ID)) != null;

        return player.Account.Get<ShopRotationInfoData>().currentRefreshCount < ConstantTable.Instance[ConstantsType.RotationProduct_RefreshCount]
            && player.Profile.Cash + player.Profile.BonusCash >= 5 * RefillPrice && player.Send("Shop/RequestRefreshRotationShopProductList") != null;
    }
}
