namespace Career;

/// <summary>Makes the chip better that he has the most copies of, and wears whichever is best.</summary>
sealed class GrowChips : IHabit
{
    public int Order => 34;

    public void Act(Player player)
    {
        var chips = player.Account.Get<BioGears>().Owned;
        foreach (var chip in chips.OrderByDescending(chip => chip.item_level).ToList())
        {
            while (Next(chip) is { } step && chip.item_count >= step.RequiredBioGearAmount && step.GoldPrice * 2 <= player.Profile.Gold
                && (step.GetMaterialItems() ?? []).TrueForAll(material => player.Account.Get<Bag>().Count(material.ID) >= material.VALUE)
                && player.Send("Bio/RequestBioUpgrade", ("BIO_ID", chip.item_id)) != null)
            {
            }
        }

        var best = chips.Where(chip => chip.item_level > 0 && BioGearTable.Instance.GetBioGear(chip.item_id)?.Suits(player.Boxer) == true).MaxBy(chip => chip.item_level);
        if (best != null && best.equip_character_id != player.Boxer && Chips.IsPlaceOpen(player.Account))
            player.Send("Bio/RequestBioEquip", ("BIO_ID", best.item_id), ("CHARACTER_ID", player.Boxer));
    }

    static BioGearUpgradeData? Next(BioInfo chip) => BioGearTable.Instance.GetBioUpgradeData(BioGearTable.Instance.GetBioGear(chip.item_id)?.UpgradeKey ?? 0, chip.item_level + 1);
}
