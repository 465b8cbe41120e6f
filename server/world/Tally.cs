namespace Server;

/// <summary>How long a tally holds.</summary>
public enum Period
{
    /// <summary>Until midnight.</summary>
    Day,

    /// <summary>Until the night before Monday.</summary>
    Week,
}

/// <summary>What a player did since the day or the week began. For what counts for good there are play records.</summary>
public static class Tally
{
    /// <summary>Adds to a count and answers it.</summary>
    public static int Count(this Account account, string what, Period period, int times = 1)
    {
        var counts = account.Change<Tallies>().Counts;
        var start = StartOf(account, period);

        // Those of last week stay: it may still wait for a match.
        counts.RemoveAll(count => count.Start < start.AddDays(period == Period.Week ? -7 : 0) && count.Period == period);
        if (counts.Find(count => count.What == what && count.Period == period && count.Start == start) is not { } known)
            counts.Add(known = new() { What = what, Period = period, Start = start });
        return known.Times += times;
    }

    public static int CountOf(this Account account, string what, Period period) =>
        account.Get<Tallies>().Counts.Find(count => count.What == what && count.Period == period && count.Start == StartOf(account, period))?.Times ?? 0;

    static DateTime StartOf(Account account, Period period) => period == Period.Day ? account.Now.Date : Calendar.At(SeasonKind.League, account.Now).Start;
}

public sealed class Tallies
{
    [JsonAttrib] public List<TallyCount> Counts { get; set; } = [];
}

public sealed class TallyCount
{
    [JsonAttrib] public string What { get; set; } = "";
    [JsonAttrib] public Period Period { get; set; }
    [JsonAttrib] public DateTime Start { get; set; }
    [JsonAttrib] public int Times { get; set; }
}
