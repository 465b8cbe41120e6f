namespace Rules.Fight.Ai;

/// <summary>Made-up opponents in the order of their star points, to find those who are nearest to a player.</summary>
public sealed class TrophyList
{
    static readonly Comparer<SearchUserProfile> _byTrophy = Comparer<SearchUserProfile>.Create((one, other) => one.Trophy.CompareTo(other.Trophy));

    readonly List<SearchUserProfile> _entries = [];

    public void Fill(IEnumerable<SearchUserProfile> entries)
    {
        Clear();
        _entries.AddRange(entries.OrderBy(entry => entry.Trophy));
    }

    public void Clear() => _entries.Clear();

    /// <summary>Adds whoever is next, now below and now above the player, until there are so many.</summary>
    /// <param name="playedEnemyMemberIdx">The last opponent: he is passed over.</param>
    public void PickBotData(int trophy, List<SearchUserProfile> userList, int minSearchCount, long playedEnemyMemberIdx)
    {
        var pivot = FindPivot(trophy);
        for (var away = 1; away < _entries.Count; away++)
            foreach (var place in (ReadOnlySpan<int>)[pivot - away, pivot + away])
                if (userList.Count < minSearchCount && _entries.ElementAtOrDefault(place) is { } entry && entry.MemberIdx != playedEnemyMemberIdx)
                    userList.Add(entry);
    }

    /// <summary>The place of somebody with as many, else of the last one with fewer.</summary>
    int FindPivot(int trophy)
    {
        var place = _entries.BinarySearch(new() { Trophy = trophy }, _byTrophy);
        return Math.Clamp(place < 0 ? ~place - 1 : place, 0, Math.Max(0, _entries.Count - 1));
    }
}
