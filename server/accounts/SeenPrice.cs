namespace Server;

/// <summary>
/// What the player saw that his request costs. Tables, sales and the clock may have changed while he looked: then nothing is taken, and he decides again.
/// </summary>
sealed class SeenPrice
{
    readonly Dictionary<(string Type, int Item), long> _left;
    readonly bool _isOfOtherTables;

    SeenPrice(Dictionary<(string, int), long> prices, bool isOfOtherTables) => (_left, _isOfOtherTables) = (prices, isOfOtherTables);

    /// <summary>None where the client says no price: an older one, or where none stood on the button.</summary>
    public static SeenPrice? Of(Request request)
    {
        if (request.Get(SeenPrices.Key, "") is not { Length: > 0 } text)
            return null;

        try
        {
            var tables = request.Account.Get<LoginKeys>().Tables;
            return new(SeenPrices.Read(text).GroupBy(price => (price.itemType ?? "", price.itemId)).ToDictionary(same => same.Key, same => same.Sum(price => (long)price.value)),
                tables.Length > 0 && request.Server.Tables is { } own && own.Stamp != tables);
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            throw new Refusal(ExceptionCodes.ERROR, $"{SeenPrices.Key} of {request.Path} is not readable");
        }
    }

    /// <summary>Refuses more than the player saw. Less is welcome, as waits get cheaper, and what he saw elsewhere than on the button isn't compared.</summary>
    public void Take(string type, int item, long price)
    {
        // The same price may buy something else by now.
        if (_isOfOtherTables)
            throw new Refusal(ExceptionCodes.TABLES_CHANGED, "The player sees goods and prices of older tables");

        if (!_left.TryGetValue((type, item), out var seen))
            return;

        if (price > seen)
            throw new Refusal(ExceptionCodes.PRICE_CHANGED, $"This costs {price} {type}, and the player saw {seen}");
        _left[(type, item)] = seen - price;
    }
}
