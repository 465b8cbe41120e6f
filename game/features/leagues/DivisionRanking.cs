namespace Game.Features.Leagues;

/// <summary>The players of one group of the division league, the best first. Each read shows the rows as they are by then.</summary>
public sealed class DivisionRanking
{
    readonly List<DivisionRankingProfileData> items = [];
    readonly Dictionary<long, DivisionRankingProfileData> table = [];
    bool dirty;

    public DivisionRanking()
    {
    }

    public DivisionRanking(IEnumerable<DivisionRankingProfileData>? list) => Set(list);

    public int Count => items.Count;

    public DivisionRankingProfileData? MyData => Get(GameService.memberIdx);

    /// <summary>From 1, with all who have as many points; 0 when the player is not in the group.</summary>
    public int MyRank => MyData?.Tierrank ?? 0;

    /// <summary>The group shares the tier of the player's score.</summary>
    public int Tier => MyData is { } mine ? TierTable.Instance.GetMyTier((int)mine.SCORE) : 1;

    public DivisionRankingProfileData? this[int index]
    {
        get
        {
            Sort();
            return items.ElementAtOrDefault(index);
        }
    }

    public static DivisionRanking Parse(JsonData? json) => new(json.ParseArray<DivisionRankingProfileData>()?.OfType<DivisionRankingProfileData>());

    public void Set(IEnumerable<DivisionRankingProfileData>? list)
    {
        items.Clear();
        items.AddRange(list ?? []);
        dirty = true;
    }

    /// <summary>Puts a row in the place of the same player's.</summary>
    public void Set(DivisionRankingProfileData? row)
    {
        if (row == null)
            return;

        items.RemoveAll(item => item.MEMBER_IDX == row.MEMBER_IDX);
        items.Add(row);
        dirty = true;
    }

    public DivisionRankingProfileData? Get(long memberIndex)
    {
        Sort();
        return table.GetValueOrDefault(memberIndex);
    }

    /// <summary>The row of somebody, from 0; -1 when he is not in the group.</summary>
    public int IndexOf(long memberIndex) => Get(memberIndex) is { } row ? items.IndexOf(row) : -1;

    /// <summary>Players with equal scores share a place, and keep the order in which they came.</summary>
    void Sort()
    {
        if (!dirty)
            return;

        Set(items.OrderByDescending(row => row.SCORE).ToList());
        dirty = false;
        table.Clear();
        foreach (var (row, place) in items.Placed(row => row.SCORE))
        {
            row.Tierrank = place;
            table[row.MEMBER_IDX] = row;
        }
    }
}
