namespace Rules.Clans;

/// <summary>What members get each day, from a league on.</summary>
public sealed class DailyClanRewardData
{
    public int League;
    public int PackageID;
}

/// <summary>What a level of giving takes beyond the one before.</summary>
public sealed class DonationLevelData
{
    public int DonationLV;
    public long RequirementPoint;
}

/// <summary>What a level of giving pays in a league.</summary>
public sealed class DonationLevelRewardData
{
    public int DonationLV;
    public int League;
    public int PackageID;
}

/// <summary>What the clans up to a rank get after a season.</summary>
public sealed class SeasonCycleRewardData
{
    public int SeasonCycle;
    public int SeasonRank;
    public int PackageID;
    public string BannerImg = "";
    public short MailSubTypeNum;
    public string RewardImg1 = "";
    public string RewardImg2 = "";
    public string RewardImg3 = "";
    public string RewardString1 = "";
    public string RewardString2 = "";
    public string RewardString3 = "";
}

/// <summary>What a clan pays its members.</summary>
public sealed class ClanRewardContainer : TableContainer
{
    [Rows("DailyClanReward")] public List<DailyClanRewardData> dailyClanReward = [];
    [Rows("DonationLevel")] public List<DonationLevelData> donationLevel = [];
    [Rows("DonationLevelReward")] public List<DonationLevelRewardData> donationLevelReward = [];
    [Rows("SeasonCycleReward")] public List<SeasonCycleRewardData> seasonCycleReward = [];
}

/// <summary>What a clan pays each day, for gifts, and after a season, as packages of rewards.</summary>
public sealed class ClanRewardTable : BaseTable<int, DailyClanRewardData, ClanRewardContainer, ClanRewardTable>
{
    /// <summary>By their levels. Each takes its points beyond those of the levels before.</summary>
    public List<DonationLevelData> DonationLevel { get; private set; } = [];

    public List<DonationLevelRewardData> DonationLevelReward { get; private set; } = [];

    public List<SeasonCycleRewardData> SeasonCycleReward { get; private set; } = [];

    /// <summary>Seasons until the same rewards come again.</summary>
    public int MaxSeasonCycle { get; private set; }

    /// <summary>Of the best league that the player has reached.</summary>
    public int GetDailyClanReward(int League) =>
        (Items.Values.Where(row => row.League <= League).MaxBy(row => row.League) ?? Items.Values.MinBy(row => row.League))?.PackageID ?? 0;

    public int GetDonationLevel(long point) => Walk(point).Level;

    /// <summary>What is missing to the next level; nothing at the highest one.</summary>
    public long GetDonationNextLevelRemainPoint(long point) => Walk(point).Missing;

    /// <summary>With so many points the first box is full.</summary>
    public long GetMinimumDonationPoint() => DonationLevel is [var first, ..] ? first.RequirementPoint : 0;

    public long GetMaxDonationTotalPoint() => GetMaxDonationTotalPoint(DonationLevel.Count);

    /// <summary>All points with which a level is reached.</summary>
    public long GetMaxDonationTotalPoint(int level) => DonationLevel.Take(level).Sum(row => row.RequirementPoint);

    public int GetDonationLevelReward(int DonationLevel, int League) => DonationLevelReward.Find(row => row.DonationLV == DonationLevel && row.League == League)?.PackageID ?? 0;

    public SeasonCycleRewardData? GetSeasonReward(int season_id, int rank) =>
        GetListSeasonReward(season_id).Find(row => row.SeasonRank >= rank) ?? GetListSeasonReward(season_id).LastOrDefault();

    /// <summary>The best ranks first.</summary>
    /// <param name="season_id">Or its cycle.</param>
    public List<SeasonCycleRewardData> GetListSeasonReward(int season_id) => SeasonCycleReward.FindAll(row => row.SeasonCycle == CycleOf(season_id));

    /// <summary>Which rewards a season has: they come round.</summary>
    public int CycleOf(int season_id) => MaxSeasonCycle > 0 ? (season_id - 1) % MaxSeasonCycle + 1 : season_id;

    public override void Release()
    {
        base.Release();
        DonationLevel = [];
        DonationLevelReward = [];
        SeasonCycleReward = [];
        MaxSeasonCycle = 0;
    }

    protected override bool Build(StringBuilder message, ClanRewardContainer container, bool checkValidity)
    {
        (DonationLevel, DonationLevelReward, SeasonCycleReward) = (container.donationLevel, container.donationLevelReward, container.seasonCycleReward);
        MaxSeasonCycle = SeasonCycleReward.Select(row => row.SeasonCycle).DefaultIfEmpty().Max();
        return AddRows(message, container.dailyClanReward, row => row.League);
    }

    (int Level, long Missing) Walk(long point)
    {
        var level = 0;
        foreach (var row in DonationLevel)
        {
            if (row.RequirementPoint > point)
                return (level, row.RequirementPoint - point);
            (level, point) = (row.DonationLV, point - row.RequirementPoint);
        }

        return (level, 0);
    }
}
