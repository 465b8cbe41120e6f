namespace Career;

/// <summary>Sells what he does not wear before it fills his locker.</summary>
sealed class SellGear : IHabit
{
    /// <summary>So much spare gear he keeps to level up with.</summary>
    const int Kept = 20;

    public int Order => 33;

    public void Act(Player player)
    {
        var slots = player.Account.Get<Boxers>().GearSlots;
        var spare = player.Account.Get<Bag>().Gear.Where(gear => !gear.NotMaterial && !slots.Exists(slot => slot.GloveSn == gear.sn)).OrderBy(gear => gear.Rarity).ToList();
        if (spare.Count > 2 * Kept)
            player.Send(ZRServiceAddress.url_requestGearSell, ("GEAR_SN_LIST", spare.Take(spare.Count - Kept).Select(gear => gear.sn).ToList()));
    }
}
