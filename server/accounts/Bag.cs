namespace Server;

/// <summary>The things that a player owns.</summary>
public sealed class Bag
{
    /// <summary>The serials of items whose number or time changed, and of new gear, since the player was told.</summary>
    readonly HashSet<long> _touched = [];

    [JsonAttrib] public List<InventoryItem> Items { get; set; } = [];
    [JsonAttrib] public List<GearItem> Gear { get; set; } = [];

    /// <summary>Every item that the player ever had, so that nothing is new twice.</summary>
    [JsonAttrib] public List<int> EverOwned { get; set; } = [];
    [JsonAttrib] public long LastSerial { get; set; }

    public int Count(int itemId) => Items.Where(item => item.id == itemId).Sum(item => item.ItemValue);

    public InventoryItem? Find(int itemId) => Items.Find(item => item.id == itemId);

    /// <summary>Adds to the stack of an item, or starts one.</summary>
    public InventoryItem Add(int itemId, int count, DateTime now)
    {
        var item = Find(itemId);
        if (item == null)
            Items.Add(item = new() { sn = ++LastSerial, id = itemId, ExpireDateTime = DateTime.MaxValue });

        item.ItemValue = checked(item.ItemValue + count);
        item.PurchasedDateTime = now;
        _touched.Add(item.sn);
        if (CostumeItemTable.Instance.Get(itemId) is { LentDays: > 0 and var days })
            item.ExpireDateTime = now.AddDays(days);
        Remember(itemId);
        return item;
    }

    /// <summary>Adds a piece of gear, which gets a serial of its own.</summary>
    public GearItem Add(GearItem gear)
    {
        gear.sn = ++LastSerial;
        Gear.Add(gear);
        _touched.Add(gear.sn);
        Remember(gear.id);
        return gear;
    }

    /// <summary>Takes from a stack and says what is left of it. None are taken when there are too few.</summary>
    public InventoryItem? TryTake(int itemId, int count)
    {
        if (count < 0 || Find(itemId) is not { } item || item.ItemValue < count)
            return null;

        item.ItemValue -= count;
        _touched.Add(item.sn);
        return item;
    }

    /// <summary>Whatever ran on a day, and runs out at all, lasts longer.</summary>
    public void Prolong(DateTime day, TimeSpan by)
    {
        foreach (var item in Items.Where(item => item.ExpireDateTime > day && item.ExpireDateTime < DateTime.MaxValue))
        {
            item.ExpireDateTime += by;
            _touched.Add(item.sn);
        }
    }

    public HashSet<long> TakeTouched()
    {
        HashSet<long> touched = [.. _touched];
        _touched.Clear();
        return touched;
    }

    void Remember(int itemId)
    {
        if (!EverOwned.Contains(itemId))
            EverOwned.Add(itemId);
    }
}
