namespace Career;

/// <summary>Buys himself something to wear once a day, the dearest that he can pay easily, and takes what the collection brings.</summary>
sealed class CollectClothes : IHabit
{
    const int Dressing = 3, ToSpare = 6;

    public int Order => 29;

    public void Act(Player player)
    {
        if (player.Profile.Level < 3 || !player.IsFirstToday(this))
            return;

        if (ShopItemTable.Items.Values.Where(row => row.priceAmount * ToSpare < player.Profile.Gold && Wants(player, row)).MaxBy(row => row.priceAmount) is { } piece)
            player.Send(ZRServiceAddress.url_requestPurchaseGameShopProduct, ("PRODUCT_ID", piece.productID));

        if (!player.Account.IsOpen("CostumeCollection"))
            return;
        foreach (var list in CostumeCollections.Lists(player.Account))
        {
            var row = CostumeCollectionTable.Instance.CollectionListData[list.LIST_ID];
            if (row.RewardTargetID.Contains(player.Boxer) && CostumeCollectionTable.Instance.GetCpGroupData(row.CpGroupID, list.LIST_LEVEL + 1)?.RequiredCP <= list.CP)
                player.Send(ZRServiceAddress.url_requestCostumeCollectionListLvUp, ("LIST_ID", list.LIST_ID));
        }

        if (CostumeCollectionTable.Instance.GetCollectionCntDataByLevel(player.Account.Get<CostumeLevels>().Whole + 1)?.RequiredCnt <= CostumeCollections.Collected(player.Account).Count)
            player.Send(ZRServiceAddress.url_requestCostumeCollectionLvUpdate);
    }
    static bool Wants(Player player, ShopItemData row) => row is { productGroup: Dressing, priceType: RewardTypes.REWARD_GOLD, priceAmount: > 0 }
        && CostumeItemTable.Instance.Get(row.itemID) is { } costume && (costume.dependencyID == 0 || costume.dependencyID == player.Boxer) && player.Account.Get<Bag>().Count(row.itemID) == 0;
}
