using System.Globalization;

namespace Rules.Shop;

/// <summary>A product of any kind. Where <see cref="ShopTable"/> tells another price, that one counts.</summary>
public abstract class ShopBaseData : IPurchasable
{
    [Column("ProductID")] public int productID { get; set; }
    [Column("ItemDesc")] public string itemDesc = "";

    /// <summary>On sale.</summary>
    [Column("Used")] public bool used;
    [Column("PriceType")] public string priceType { get; set; } = "";
    [Column("PriceAmount")] public int priceAmount { get; set; }

    /// <summary>The item that the price is paid in, 0 for a currency.</summary>
    [Column("PriceItemID")] public int priceItemId;

    public abstract ShopCategory category { get; }

    /// <summary>The items that a buyer may get. So other screens know where to send a player who lacks one.</summary>
    public virtual IEnumerable<int> GetContainedItems() => [];

    /// <summary>The first or the last day of a sale, in world time.</summary>
    /// <param name="without">What no date means.</param>
    internal static DateTime DateOf(string text, DateTime without) =>
        text.Length == 0 ? without : DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal);
}
