namespace Game.Features.Leagues.Rankings;

/// <summary>Where somebody stood in a ranking.</summary>
public sealed class KeptPlace
{
    /// <summary>The player who looked, the ranking, and who stands there.</summary>
    [XmlKey] public string Key = "";

    /// <summary>With a new one everybody begins anew, often in another group.</summary>
    public int Season;

    /// <summary>The day of the last look, and his place then.</summary>
    public DateTime Day;
    public int Rank;

    /// <summary>His place on the day of the look before; 0 for none.</summary>
    public int Yesterday;
}

/// <summary>Remembers rankings from one day to the next, so that they can show who has risen and who has fallen since.</summary>
public sealed class KeptRankings : DataTable<KeptRankings, string, KeptPlace>
{
    [XmlList] public List<KeptPlace> Places = [];

    /// <summary>Tells each row where he stood on the last day on which the player looked, and notes where he stands now.</summary>
    /// <param name="season">Places of another one tell nothing; 0 for rankings that go on for ever.</param>
    public static void Compare(string ranking, List<DivisionTopRankingProfileData> rows, int season = 0)
    {
        // A ranking that the server did not send says nothing of anybody.
        if (rows.Count == 0)
            return;

        try
        {
            var kept = FileStreamSystem.LoadFile(eStreamType.Ranking) is { } text ? LoadFromText(text) : new();
            kept.Compare($"{GameService.memberIdx} {ranking} ", rows, season, CommonUtil.UTCNow.Date);
            FileStreamSystem.SaveFile(kept.ToText(), eStreamType.Ranking);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            Log.Warning($"Nobody remembers how the ranking was: {e.Message}");
        }
    }

    void Compare(string ranking, List<DivisionTopRankingProfileData> rows, int season, DateTime today)
    {
        var places = rows.ConvertAll(row =>
        {
            var place = Table.GetValueOrDefault(ranking + row.MEMBER_IDX) is { } kept && kept.Season == season
                ? kept : new() { Key = ranking + row.MEMBER_IDX, Season = season, Day = today };
            if (place.Day < today)
                (place.Day, place.Yesterday) = (today, place.Rank);
            (place.Rank, row.YESTERDAY_RANK) = (row.TODAY_RANK, place.Yesterday);
            return place;
        });

        // Whoever has left it begins anew.
        Places.RemoveAll(place => place.Key.StartsWith(ranking, StringComparison.Ordinal));
        Places.AddRange(places.DistinctBy(place => place.Key));
    }
}
