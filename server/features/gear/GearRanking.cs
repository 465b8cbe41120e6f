namespace Server;

/// <summary>The gear that most people of this world wear for each punch. Tastes change with the weeks of the league.</summary>
public sealed class GearRanking : IFeature
{
    const int Shown = 3;

    (int week, List<GearRankInfo> ranks) _last = (int.MinValue, []);

    public void AddGameData(Request request)
    {
        var week = Calendar.At(SeasonKind.League, request.Now).Number;
        if (_last.week != week)
            _last = (week, [.. GearRankTable.Instance.GearRankDataList.SelectMany(page => Count(request.Account.People, page.MainOptionType, week))]);
        request.Tell("GEAR_USED_RANKING_LIST", _last.ranks);
    }

    /// <summary>Everybody wears what he likes, in the grade that fits his level.</summary>
    static IEnumerable<GearRankInfo> Count(People people, int type, int week)
    {
        var designs = GearItemTable.Items.Values.Where(row => (int)row.mainOptionType == type && row.rarity >= row.OriginRarity && row.rarity < (int)Rarity.Max)
            .GroupBy(row => row.UniqueUpgradeID).Select(grades => grades.OrderBy(row => row.rarity).ToList()).ToList();
        if (designs.Count == 0)
            return [];

        // The square makes some designs far more liked than others; each week begins with another one.
        return Enumerable.Range(0, People.Count).Select(n =>
            {
                var taste = Nature.Share(n, 1000 * type + week);
                var grades = designs[(int)(taste * taste * designs.Count + week) % designs.Count];
                return grades[Math.Min(grades.Count - 1, people.LevelOf(n) / 12)].itemID;
            })
            .GroupBy(id => id).OrderByDescending(same => same.Count()).Take(Shown)
            .Select((same, place) => new GearRankInfo { type = type, rank = place + 1, id = same.Key, count = same.Count(), total_count = People.Count });
    }
}
