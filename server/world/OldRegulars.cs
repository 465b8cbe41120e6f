using System.Globalization;

namespace Server;

/// <summary>Accounts of an older program keep the regulars of the gym as players. They are now people like all others, under other numbers.</summary>
static class OldRegulars
{
    /// <summary>Replaces them wherever players know them.</summary>
    /// <param name="tables">They hold the names of those who stand there today.</param>
    public static void Replace(AccountStore accounts, Task tables)
    {
        if (accounts.Claims("computer").Any())
            tables.GetAwaiter().GetResult();
        var numbers = accounts.Claims("computer").ToDictionary(claim => claim.Member, claim => People.Regular(int.Parse(claim.Key, CultureInfo.InvariantCulture)));
        if (numbers.Count == 0)
            return;

        accounts.InTransaction(() =>
        {
            foreach (var account in accounts.Players.Where(player => !numbers.ContainsKey(player.MemberIdx)))
            {
                var book = account.Change<FriendBook>();
                foreach (var friend in book.Friends.Concat(book.Asking))
                    friend.MemberIdx = numbers.GetValueOrDefault(friend.MemberIdx, friend.MemberIdx);
                foreach (var match in account.Change<ChallengeLog>().Matches)
                    match.TARGET_MEMBER_IDX = numbers.GetValueOrDefault(match.TARGET_MEMBER_IDX, match.TARGET_MEMBER_IDX);
            }

            foreach (var regular in numbers.Keys)
                accounts.Delete(accounts.Find(regular)!);
            return true;
        });
    }
}
