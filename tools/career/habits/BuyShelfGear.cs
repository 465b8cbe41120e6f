namespace Career;

/// <summary>Buys the gear that lies on the shelf of the day: his own grows by it.</summary>
sealed class BuyShelfGear : IHabit
{
    public int Order => 31;

    public void Act(Player player)
    {
        if (player.Profile.Level < 5 || player.Account.Get<ShopRotationInfoData>().last_update_date.Date != player.Now.Date && player.Send("Shop/RequestShopProductList") == null)
            return;

        foreach (var place in player.Account.Get<ShopRotationInfoData>().GetRotationDataList().Where(place => place.isOpen).ToList())
            if (RotationProductTable.Instance.Get(place.productId) is { } row && GameItemTable.Instance.GetGear(row.itemID) != null && place.buyCount < row.limitCount
                && ShopTable.Instance.Get(row.productID) is { priceType: RewardTypes.REWARD_GOLD } price && price.priceAmount * 3 < player.Profile.Gold)
                player.Send("Shop/RequestPurchaseShopProduct", ("PRODUCT_ID", row.productID), ("PRODUCT_COUNT", 1));
    }
}
