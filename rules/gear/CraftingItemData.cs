namespace Rules.Gear;

/// <summary>So many of an item or a currency, in a table written as type, id and value: I:7001:3.</summary>
public sealed class CraftingItemData
{
    public CraftingItemData()
    {
    }

    public CraftingItemData(string type, int id, int value) => (itemType, itemId, this.value) = (type, id, value);

    public CraftingItemData(int id, int value) : this(RewardTypes.REWARD_ITEM, id, value)
    {
    }

    /// <summary>Reads an amount; "0" or nothing is the empty one. Parts that are left out read as 0.</summary>
    public CraftingItemData(string? text, char separator)
    {
        if (!XmlUtil.IsValidString(text))
            return;

        var parts = text.Split(separator);
        itemType = parts[0];
        itemId = parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
        value = parts.Length > 2 ? int.Parse(parts[2], CultureInfo.InvariantCulture) : 0;
    }

    /// <summary>One of <see cref="RewardTypes"/>; none for the empty amount.</summary>
    [JsonAttrib(Name = "ITEM_TYPE")] public string? itemType { get; set; }
    [JsonAttrib(Name = "ITEM_ID")] public int itemId { get; set; }
    [JsonAttrib(Name = "VALUE")] public int value { get; set; }

    /// <summary>Amounts with commas between; nothing gives one empty amount.</summary>
    public static List<CraftingItemData> ParseList(string text) => [.. text.Split(',').Select(amount => new CraftingItemData(amount, ':'))];
}
