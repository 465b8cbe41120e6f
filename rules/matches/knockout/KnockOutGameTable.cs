namespace Rules.Matches.Knockout;

/// <summary>What a best score pays.</summary>
public sealed class KnockOutReward
{
    public int ScoreMin;
    public int ScoreMax;
    public int RewardPackageID;

    public List<RewardItem> Rewards => RewardTable.Instance.GetPackageItem(RewardPackageID) ?? [];
}

/// <summary>An opponent on the way through a run: how strong he is, where he fights, and what he is worth.</summary>
public sealed class KnockOutGameData
{
    public int OpID;

    /// <summary>How strong he is: in percent of the player's own star points.</summary>
    public int Trophy;

    // Paid once a day each, to whoever beats him; 0 is nothing.
    public int IntervalRewardPackageID;
    public int WinRewardPackageID;
    public string KnockOutStadium = "";

    public List<RewardItem>? intervalRewards => IntervalRewardPackageID == 0 ? null : RewardTable.Instance.GetPackageItem(IntervalRewardPackageID);

    public List<RewardItem>? winRewards => WinRewardPackageID == 0 ? null : RewardTable.Instance.GetPackageItem(WinRewardPackageID);
}

/// <summary>The seasons, opponents and rules of the knockout mode.</summary>
[XmlOption(All)]
public sealed class KnockOutGameContainer : TableContainer
{
    [Rows("SeasonReward")] public List<KnockOutReward> rewearditems = [];
    [Rows("OpponentPick")] public List<KnockOutGameData> botitems = [];
}

/// <summary>The opponents of a run by their places, and what a week pays.</summary>
public sealed class KnockOutGameTable : BaseTable<int, KnockOutGameData, KnockOutGameContainer, KnockOutGameTable>
{
    readonly List<KnockOutReward> _rewards = [];

    /// <summary>The first day of a week settles the last one, and nobody fights.</summary>
    public static bool IsRestDay(DateTime now) => now.DayOfWeek == DayOfWeek.Monday;

    public KnockOutGameData? GetKoutData(int opid) => Get(opid);

    public List<KnockOutReward> GetSortedRewards() => _rewards;

    /// <summary>The band that holds a score; the last one for a score that is in none.</summary>
    public KnockOutReward? GetReward(int score) => _rewards.Find(band => band.ScoreMin <= score && score <= band.ScoreMax) ?? _rewards.LastOrDefault();

    public List<RewardItem>? GetRewardItem(int score) => GetReward(score)?.Rewards;

    public override void Release()
    {
        base.Release();
        _rewards.Clear();
    }

    /// <summary>Of two rows for one place, or for one highest score, the first counts.</summary>
    protected override bool Build(StringBuilder message, KnockOutGameContainer container, bool checkValidity)
    {
        foreach (var row in container.botitems)
            Items.TryAdd(row.OpID, row);
        _rewards.AddRange(container.rewearditems.DistinctBy(band => band.ScoreMax));
        return true;
    }
}
