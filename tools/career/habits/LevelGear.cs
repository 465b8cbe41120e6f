namespace Career;

/// <summary>Puts old gear into the piece that he wears and that lags most.</summary>
sealed class LevelGear : IHabit
{
    public int Order => 32;

    public void Act(Player player)
    {
        var boxer = player.Boxer;
        var (bag, slots) = (player.Account.Get<Bag>(), player.Account.Get<Boxers>().GearSlots);
        var worn = slots.Where(slot => slot.Character_id == boxer).Select(slot => bag.Gear.Find(gear => gear.sn == slot.GloveSn)).OfType<GearItem>()
            .Where(gear => !gear.IsMaxLevel && gear.id != (int)ConstantTable.Instance[ConstantsType.DefaultGlove]).ToList();
        var spare = bag.Gear.Where(gear => !gear.NotMaterial && gear.id != (int)ConstantTable.Instance[ConstantsType.DefaultGlove] && !slots.Exists(slot => slot.GloveSn == gear.sn))
            .Select(gear => gear.sn).Take(5).ToList();
        if (worn.MinBy(gear => gear.level) is { } target && spare.Count > 0)
            player.Send("GameItem/requestGearLevelup", ("TARGET_ITEM_SN", target.sn), ("MATERIAL_ITEM_SN", spare));
    }
}
