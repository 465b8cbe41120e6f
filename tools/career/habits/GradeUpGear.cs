namespace Career;

/// <summary>Lifts a piece that he wears to its next grade, once it is fully grown and he has what that takes.</summary>
sealed class GradeUpGear : IHabit
{
    public int Order => 33;

    public void Act(Player player)
    {
        var (bag, slots) = (player.Account.Get<Bag>(), player.Account.Get<Boxers>().GearSlots);
        foreach (var gear in slots.Select(slot => bag.Gear.Find(gear => gear.sn == slot.GloveSn)).OfType<GearItem>().Where(gear => gear.IsMaxLevel).ToList())
        {
            var row = gear.GearItemData!;
            if (GearItemTable.Instance.Exists(row.GradeUpID) && CommonLogicFunc.GetGearGradeUpPrice(row) <= player.Profile.Gold
                && (row.UpgradeMaterials ?? []).TrueForAll(material => bag.Count(material.MaterialId) >= material.Count))
                player.Send("GameItem/requestGearGradeUp", ("GRADEUP_ITEM_SN", gear.sn));
        }
    }
}
