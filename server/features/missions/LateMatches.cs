namespace Server;

/// <summary>A match that begins before midnight and ends after it belongs to the day, and to the pass, in which it began.</summary>
static class LateMatches
{
    /// <summary>With its breaks.</summary>
    static readonly TimeSpan Longest = TimeSpan.FromMinutes(20);

    /// <summary>The day of what the player did just now: today, or that of the match in which he did it.</summary>
    public static DateTime DayOfDeed(this Account account, Deed deed) =>
        deed < Deed.OpenBox && account.Get<RunningMatch>().Start is var start && account.Now - start < Longest ? start.Date : account.Now.Date;

    /// <summary>When something is over for which all matches count: one that began in time is waited for.</summary>
    public static DateTime EndAfterMatch(this Account account, DateTime end) =>
        account.Get<RunningMatch>() is { Kind: not null, Start: var start } && start < end && start + Longest > end ? start + Longest : end;
}
