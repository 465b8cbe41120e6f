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
