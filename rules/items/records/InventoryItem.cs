namespace Rules.Items.Records;

/// <summary>An owned item that stacks or runs out: costumes, coins, tickets.</summary>
public sealed class InventoryItem : GameItem
{
    /// <summary>The count held.</summary>
    [JsonAttrib(Name = "ITEM_VALUE")] public int ItemValue { get; set; }
    [JsonAttrib(Name = "EXPIRE_DATE_TIME")] public DateTime ExpireDateTime { get; set; }

    /// <summary>The time of purchase as it travels.</summary>
    [JsonAttrib(Name = "PURCHASED_DATETIME")]
    public long PurchasedDateTimeTicks
    {
        get => PurchasedDateTime.Ticks;
        private set => PurchasedDateTime = new(value);
    }

    public DateTime PurchasedDateTime { get; set; }

    /// <summary>The colour that its owner gave it, as <see cref="CharacterCustomizeTable"/> numbers them; 0 for its own. That of a face is the skin's.</summary>
    [JsonAttrib(Name = "COLOR_IDX")] public int ColorIdx { get; set; }
}
