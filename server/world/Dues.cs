namespace Server;

/// <summary>Rewards of seasons that are over. They wait for the popup that tells of them, and go to the mail when it does not come.</summary>
public sealed class Dues : IHappens
{
    internal static readonly TimeSpan Patience = TimeSpan.FromDays(3);

    public DateTime Next(Account account) =>
        account.Get<OpenDues>().All is [var first, ..] ? first.Since + Patience : DateTime.MaxValue;

    public void Happen(Account account, DateTime due)
    {
        var dues = account.Change<OpenDues>().All;
        foreach (var reward in dues[0].Rewards)
            account.Post("Mail_Season", reward);
        dues.RemoveAt(0);
    }
}

public static class DuesOfAccounts
{
    /// <summary>
    /// The player reads now what an answer of this path has told of a season. Only this pays him: whoever quits before he has read it is told again, or finds
    /// it in a letter, so nothing comes without a word.
    /// </summary>
    public static bool IsRead(this Request request) => request.Get("IS_READ", false);

    /// <inheritdoc cref="IsRead"/>
    /// <returns>False when he still has to be told.</returns>
    public static bool PayWhenRead(this Request request, string what)
    {
        if (request.IsRead() && request.Account.Collect(what) is { } due)
            request.Tell("REWARD_ITEM_INFO", due.Given);
        return request.IsRead();
    }

    /// <summary>Keeps a season's rewards until the player is told of them.</summary>
    public static void Owe(this Account account, string what, Season season, List<RewardItem> rewards)
    {
        if (rewards.Count > 0)
            account.Change<OpenDues>().All.Add(new() { What = what, Season = season.Number, Rewards = rewards, Since = account.Now });
    }

    /// <summary>What the latest season owes; none when it owes nothing.</summary>
    public static Due? FindDue(this Account account, string what) => account.Get<OpenDues>().All.FindLast(due => due.What == what);

    /// <summary>Gives the rewards of the latest season and says which they were; none when there are none. Those of earlier ones go to the mail.</summary>
    public static Due? Collect(this Account account, string what)
    {
        if (account.FindDue(what) is not { } latest)
            return null;

        account.Change<OpenDues>().All.Remove(latest);
        account.PostDues(what);
        latest.Given = [.. latest.Rewards.SelectMany(account.AwardClosed)];
        return latest;
    }

    /// <summary>No popup will tell of them any more: they go to the mail.</summary>
    public static void PostDues(this Account account, string what)
    {
        foreach (var due in account.Get<OpenDues>().All.FindAll(due => due.What == what))
        {
            due.Rewards.ForEach(reward => account.Post("Mail_Season", reward));
            account.Change<OpenDues>().All.Remove(due);
        }
    }
}

public sealed class OpenDues
{
    /// <summary>The oldest first.</summary>
    [JsonAttrib] public List<Due> All { get; set; } = [];
}

/// <summary>What one season owes a player.</summary>
public sealed class Due
{
    [JsonAttrib] public string What { get; set; } = "";
    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public List<RewardItem> Rewards { get; set; } = [];
    [JsonAttrib] public DateTime Since { get; set; }

    /// <summary>What the player got of it, for the client's things.</summary>
    public List<GameItemReward> Given { get; set; } = [];
}
