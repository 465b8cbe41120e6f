namespace Server;

/// <summary>The player's chips for gloves. Copies of one lie together, beside the one that is used.</summary>
public sealed class BioGears
{
    [JsonAttrib] public List<BioInfo> Owned { get; set; } = [];

    /// <summary>Of all that are unlocked, together.</summary>
    public int Level => Owned.Sum(chip => Math.Max(0, chip.item_level));

    /// <summary>
    /// The first one is unlocked, and goes into the glove of the leading boxer at once if he has room for it and it suits him. All others wait
    /// to be unlocked, which takes a copy.
    /// </summary>
    /// <returns>The copies that no further level takes. They are gone.</returns>
    public int Add(int itemId, int count, int leader)
    {
        var (chip, row) = (Owned.Find(gear => gear.item_id == itemId), BioGearTable.Instance.GetBioGear(itemId));
        if (chip == null)
            Owned.Add(chip = Owned.Count == 0
                ? new() { item_id = itemId, item_level = 1, item_count = -1, equip_character_id = row?.Suits(leader) == true ? leader : 0 }
                : new() { item_id = itemId });
        chip.item_count += count;

        var most = row != null ? BioGearTable.Instance.GetMaxCapableBioGearAmount(row.UpgradeKey, chip.item_level + 1) : int.MaxValue;
        var surplus = Math.Max(0, chip.item_count - most);
        chip.item_count -= surplus;
        return surplus;
    }
}
