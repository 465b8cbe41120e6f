namespace Rules.Clans;

/// <summary>What each member gets once so many of his clan were there on a day.</summary>
public sealed class ClanAttendReward
{
    public int ClanLevel;
    public int Person;
    public string RewardType = "";
    public int RewardID;
    public int RewardValue;
}

/// <summary>What a clan gets when its members come.</summary>
public sealed class ClanAttendRewardContainer : TableContainer
{
    [Rows("AttendRewardList")] public List<ClanAttendReward> RewardList = [];
}

/// <summary>What coming brings, by the level of the clan.</summary>
public sealed class ClanAttendRewardTable : BaseTable<int, List<ClanAttendReward>, ClanAttendRewardContainer, ClanAttendRewardTable>
{
    /// <summary>None while too few have come.</summary>
    public RewardItem? GetReward(int clanLevel, int persons) => RowsOf(clanLevel).FindLast(row => row.Person <= persons) is { } row ? new(row.RewardType, row.RewardID, row.RewardValue) : null;

    /// <summary>How many must come for the first gift, or for the next better one; 0 when there is none.</summary>
    public int GetNextPerson(int clanLevel, int persons) => RowsOf(clanLevel).Find(row => row.Person > persons)?.Person ?? 0;

    protected override bool Build(StringBuilder message, ClanAttendRewardContainer container, bool checkValidity)
    {
        foreach (var level in container.RewardList.GroupBy(row => row.ClanLevel))
            Items[level.Key] = [.. level.OrderBy(row => row.Person)];
        return Succeed(message, Items.Count);
    }

    static List<ClanAttendReward> RowsOf(int clanLevel) => Items.Where(level => level.Key <= clanLevel).OrderBy(level => level.Key).LastOrDefault().Value ?? [];
}
