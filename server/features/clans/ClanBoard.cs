namespace Server.Features.Clans;

/// <summary>Which clans have given most in the running season.</summary>
static class ClanBoard
{
    public static long PointsOf(AccountStore accounts, Clan clan)
    {
        var season = Calendar.At(SeasonKind.Clan, accounts.Now);
        return accounts.Parts.OfType<IClanPart>().Sum(part => part.GivenIn(accounts, clan, season));
    }

    /// <summary>The place that a clan had at the end of a season; 0 without any points. It is the one that the board showed last.</summary>
    /// <param name="books">With that season as the last one.</param>
    public static int RankAt(AccountStore accounts, Clan clan, Season season, ClanBooks books)
    {
        var own = PointsAt(clan);
        return own == 0 ? 0 : 1 + accounts.Clans.All.Count(other => other.Number != clan.Number && PointsAt(other) > own);

        long PointsAt(Clan one) => books.All.Find(book => book.Clan == one.Number) is not { } book ? ClanBook.PointsIn(one, season, season.End)
            : book.LastSeason == season.Number ? book.LastInSeason : 0;
    }

    public static int RankOf(AccountStore accounts, Clan clan)
    {
        var own = PointsOf(accounts, clan);
        return own == 0 ? 0 : 1 + accounts.Clans.All.Count(other => other.Number != clan.Number && PointsOf(accounts, other) > own);
    }
}
