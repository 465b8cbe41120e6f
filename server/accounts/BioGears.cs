namespace Server;

/// <summary>The player's chips for gloves. Copies of one lie together, beside the one that is used.</summary>
public sealed class BioGears
{
    [JsonAttrib] public List<BioInfo> Owned { get; set; } = [];

    /// <summary>Of all that are unlocked, together.</summary>
    public int Level => Owned.Sum(chip => Math.Max(0, chip.item_level));

    /// <summary>The first one is unlocked, and goes into the glove of the leading boxer at once if he has room for it. All others wait to be unlocked, which takes a copy.</summary>
    public void Add(int itemId, int count, int leader)
    {
        if (Owned.Find(gear => gear.item_id == itemId) is { } known)
            known.item_count += count;
        else
            Owned.Add(Owned.Count == 0
                ? new() { item_id = itemId, item_level = 1, item_count = count - 1, equip_character_id = leader }
                : new() { item_id = itemId, item_count = count });
    }
}
