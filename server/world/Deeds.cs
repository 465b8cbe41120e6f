namespace Server;

/// <summary>Hears of everything that players do: achievements, passes, missions.</summary>
public interface IHearsDeeds : IPart
{
    /// <param name="detail">Which one: a slot, a grade, an item. <see cref="Deed"/> says for each.</param>
    void Hear(Account account, Deed deed, long amount, int detail);
}

/// <summary>The one stream of what players do. Whoever answers a request reports; nobody counts for others.</summary>
public static class Deeds
{
    /// <summary>Tells all who listen. Call it once the request is accepted.</summary>
    public static void Did(this Account account, Deed deed, long amount = 1, int detail = 0)
    {
        foreach (var listener in account.Home.Listeners)
            listener.Hear(account, deed, amount, detail);
    }
}
