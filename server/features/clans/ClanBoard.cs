namespace Server.Features.Clans;

/// <summary>Which clans have given most in the running season.</summary>
static class ClanBoard
{
    public static long PointsOf(AccountStore accounts, Clan clan)
    {
        var season = Calendar.At(SeasonKind.Clan, accounts.Now);
        return accounts.Parts.OfType<IClanPart>().Sum(part => part.GivenIn(accounts, clan, season));
    }

    /// <summary>The place that a clan had at a season's end with so many points; 0 without any.</summary>
    public static int RankAt(AccountStore accounts, Clan clan, Season season, long points) => points == 0 ? 0
        : 1 + accounts.Clans.All.Count(other => other.Number != clan.Number && ClanBook.PointsIn(other, season, season.End) > points);

    public static int RankOf(AccountStore accounts, Clan clan)
    {
        var own = PointsOf(accounts, clan);
        return own == 0 ? 0 : 1 + accounts.Clans.All.Count(other => other.Number != clan.Number && PointsOf(accounts, other) > own);
    }
}
