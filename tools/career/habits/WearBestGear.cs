namespace Career;

/// <summary>Wears in each place that is open what gives the most to a stat: one pair for each punch.</summary>
sealed class WearBestGear : IHabit
{
    public int Order => 30;

    public void Act(Player player)
    {
        var boxer = player.Boxer;
        foreach (var place in GearPlaces.All.Where(place => GearPlaces.OpensAt(place) <= player.Profile.Level))
        {
            var (bag, slots) = (player.Account.Get<Bag>(), player.Account.Get<Boxers>().GearSlots);
            var worn = slots.Find(slot => slot.Character_id == boxer && slot.SlotIdx == (byte)place)?.GloveSn ?? GearSlotItem.Empty;
            var others = slots.FindAll(slot => slot.Character_id == boxer && slot.SlotIdx != (byte)place).ConvertAll(slot => bag.Gear.Find(gear => gear.sn == slot.GloveSn)?.GearItemData);
            var best = bag.Gear.Where(gear => GearPlaces.IsFor(place, gear.GearItemData) && gear.GearItemData is { disableEquip: false }
                    && !others.Exists(other => GearPlaces.AreRivals(other, gear.GearItemData)) && (gear.sn == worn || !slots.Exists(slot => slot.GloveSn == gear.sn)))
                .MaxBy(gear => (CommonLogicFunc.GetMainGloveStat(gear), gear.GearItemData!.rarity, gear.sn == worn));
            if (best != null && best.sn != worn)
                player.Send("GameItem/requestUpdateGearSlot", ("CHARACTER_ID", boxer), ("SLOT_IDX", (int)place), ("GEAR_SN", best.sn));
        }
    }
}
