using System.Security.Cryptography;

namespace Rules.Wire;

/// <summary>How a client says what the player saw before he pressed: what stood on the button, and out of which tables that came.</summary>
public static class SeenPrices
{
    /// <summary>Travels with what a press on a price asks for: "C:0:20", several with commas between.</summary>
    public const string Key = "SEEN_PRICE";

    /// <summary>Travels with the login.</summary>
    public const string TablesKey = "TABLES";

    public static string Write(IEnumerable<RewardItem> prices) => string.Join(',', prices.Select(price => string.Create(CultureInfo.InvariantCulture, $"{price.TYPE}:{price.ID}:{price.VALUE}")));

    public static List<CraftingItemData> Read(string text) => CraftingItemData.ParseList(text);

    /// <summary>Other tables have another one.</summary>
    /// <param name="list">Of all files, as the server gives it out.</param>
    public static string StampOf(byte[] list) => Convert.ToHexString(SHA256.HashData(list));
}
