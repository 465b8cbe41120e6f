namespace Server;

/// <summary>The player's chips for gloves. Copies of one lie together, beside the one that is used.</summary>
public sealed class BioGears
{
    [JsonAttrib] public List<BioInfo> Owned { get; set; } = [];

    /// <summary>Of all that are unlocked, together.</summary>
    public int Level => Owned.Sum(chip => Math.Max(0, chip.item_level));

    /// <summary>The first one is unlocked, and goes into the glove of the leading boxer at once if he has room for it. All others wait to be unlocked, which takes a copy.</summary>
    /// <returns>Copies that came and are of no use to the chip any more, not even on its way to the last level. They are not kept.</returns>
    public int Add(int itemId, int count, int leader)
    {
        if (Owned.Find(gear => gear.item_id == itemId) is { } known)
        {
            var surplus = BioGearTable.Instance.GetBioGear(itemId) is { BioGearMileageValue: > 0 } row
                ? Math.Clamp(known.item_count + count - BioGearTable.Instance.GetMaxCapableBioGearAmount(row.UpgradeKey, known.item_level + 1), 0, count) : 0;
            known.item_count += count - surplus;
            return surplus;
        }

        Owned.Add(Owned.Count == 0
            ? new() { item_id = itemId, item_level = 1, item_count = count - 1, equip_character_id = leader }
            : new() { item_id = itemId, item_count = count });
        return 0;
    }
}
