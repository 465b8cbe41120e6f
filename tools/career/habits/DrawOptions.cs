namespace Career;

/// <summary>Draws the options of what he wears anew, until all are of the highest grade. Those that are he keeps.</summary>
sealed class DrawOptions : IHabit
{
    const int ToSpare = 4;

    public int Order => 37;

    public void Act(Player player)
    {
        if (!player.Account.IsOpen("GearModify"))
            return;

        var (bag, table) = (player.Account.Get<Bag>(), GearOptionChangeTable.Instance);
        foreach (var gear in player.Worn)
        {
            var options = gear.Options.Skip(1).OfType<GearOption>().Where(option => option.GroupType == GearOptionGroupType.SUB).ToList();
            var kept = options.Where(option => option.IsMaxRarity).Select(option => option.ID).ToList();
            if (kept.Count == options.Count || table.GetGearOptionChange(gear.GearItemData!) is not { } price)
                continue;

            var rate = kept.Count == 0 ? null : table.GetGearOptionFixRate(gear.Rarity, kept.Count);
            if (table.CalcPrice(rate, price.OptionChange_PriceAmount) * ToSpare < player.Profile.Gold
                && table.CalcOCoin(rate, price.OptionChange_OCoinAmount) <= bag.Count(ConsumeItemTable.Instance.GetOCointItemID))
                player.Send(ZRServiceAddress.url_requestChangeGearOption, ("CHANGE_GEAR_SN", gear.sn), ("FIX_OPTION_SLOT", kept));
        }
    }
}
