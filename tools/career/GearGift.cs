namespace Career;

/// <summary>Gear at the end of its ways, and whatever leads beyond: nobody plays for years to look at a screen.</summary>
static class GearGift
{
    const int Legendary = 6;

    /// <summary>From here on all of gear is open.</summary>
    const int Level = 26;

    public static void Give(Player player)
    {
        player.Account.Change<ProfileData>().InventoryMaxCount += 50;

        // The first set is the better one, whatever chance wants.
        foreach (var (place, set) in OmegaLaboratoryTable.Items.Keys.Take(2).Index())
            for (var punch = 1; punch <= 3; punch++)
                SetOptions(GiveGrown(player, 30000 + 600 * set + 100 * punch + Legendary), isStrong: place == 0);
        GiveGrown(player, 21100 + Legendary);

        // Young pieces, and good ones that they can grow with.
        foreach (var spare in new[] { 30701, 30801, 31301, 31401, 32502, 33102, 31101, 31201, 33705, 33805, 33905 })
            player.Account.Give(new(RewardTypes.REWARD_ITEM, spare, 2), player.Now);
        GiveWithCoins(player, 34304);
        GiveWithCoins(player, 34404);

        foreach (var material in GearMaterialTable.Items.Keys)
            player.Account.Give(new(RewardTypes.REWARD_ITEM, material, 200), player.Now);
        foreach (var item in new[] { ConsumeItemTable.Instance.GetOCointItemID, ConsumeItemTable.Instance.GetOptionSelect_TicketID, ConsumeItemTable.Instance.GetOptionGradeSelect_TicketID })
            player.Account.Give(new(RewardTypes.REWARD_ITEM, item, 300), player.Now);
        foreach (var ticket in GearSelectTable.Items.Keys)
            player.Account.Give(new(RewardTypes.REWARD_GEAR_SELECT, ticket, 3), player.Now);
        player.Account.Give(RewardTypes.REWARD_GOLD, 5_000_000);
        while (player.Profile.Level < Level)
            player.Account.GiveExperience(LevelTable.Instance[(short)(player.Profile.Level + 1)]!.requireExp);

        // Any answer saves it.
        player.Send("GameItem/requestGears");
    }

    static GearItem GiveGrown(Player player, int id)
    {
        player.Account.Give(new(RewardTypes.REWARD_ITEM, id, 1), player.Now);
        var gear = player.Account.Change<Bag>().Gear.Last(gear => gear.id == id);
        gear.level = (byte)gear.MaxLevel;
        return gear;
    }

    static void SetOptions(GearItem gear, bool isStrong)
    {
        for (var place = 1; place <= 3; place++)
        {
            var options = GearOptionTable.Instance.GetOptions(gear.GearItemData!.GetOptionGroupId(place)) ?? [];
            if (options.Count > 0)
                gear.SetOptionId(place, GearOption.MakeOptionId(isStrong ? options.MaxBy(Worth)! : options.MinBy(Worth)!));

            int Worth(GearOption option)
            {
                gear.SetOptionId(place, GearOption.MakeOptionId(option));
                return CommonLogicFunc.GetMainGloveStat(gear);
            }
        }
    }

    /// <summary>Only options of the highest grade leave coins when gear is taken apart.</summary>
    static void GiveWithCoins(Player player, int id)
    {
        player.Account.Give(new(RewardTypes.REWARD_ITEM, id, 1), player.Now);
        var gear = player.Account.Change<Bag>().Gear.Last(gear => gear.id == id);
        gear.SetOptionId(1, GearOption.MakeOptionId(GearOptionTable.Instance.GetOptions(gear.GearItemData!.GetOptionGroupId(1))!.First(option => option.IsMaxRarity)));
    }
}
