using System.Net;

namespace Server;

/// <summary>The notices of the gym: a new one each week.</summary>
static class NoticeBoard
{
    const int Leaders = 5;

    /// <summary>One for each week, and then from the start.</summary>
    static readonly string[] Tips =
    [
        "Whoever leans away from a blow may strike back at once.",
        "A hook is slow to leave and slow to come back. Answer it with a jab.",
        "Breath wins third rounds. Stop punching before you have none left.",
        "The same punch three times in a row is an invitation.",
        "A guard holds until it breaks. Move before it does.",
        "Gloves grow fastest on what you no longer wear.",
    ];

    /// <summary>Who has read this one has read them all.</summary>
    public static long NewestOf(AccountStore accounts) => Calendar.At(SeasonKind.League, accounts.Now).Number;

    public static string Write(AccountStore accounts)
    {
        var best = accounts.People.Best(accounts.Now).Take(Leaders).Select(one => (accounts.People.Find(one.Number)?.Name, one.StarPoints));
        return Pages.Read("news")!
            .Replace("{best}", string.Concat(best.Select((one, place) => $"<p>{place + 1}. {WebUtility.HtmlEncode(one.Name)}, {one.StarPoints:N0} star points</p>\n")), StringComparison.Ordinal)
            .Replace("{tip}", Tips[NewestOf(accounts) % Tips.Length], StringComparison.Ordinal);
    }
}
