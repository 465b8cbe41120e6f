namespace Rules.Leagues;

/// <summary>A tier, its star points, and its gifts.</summary>
public sealed class TierData
{
    public int TierKey;
    public int TierTrophy;
    public int TierMaxTrophy;
    public int Percentage;
    public string TierImage = "";
    public string TierGuide_Name = "";
    public int WPBoxID;
    public int WPBoxID_Grade1;
    public int WPBoxID_Grade2;

    // The boxes that open after a while, and how likely each is.
    public int TimeBoxID_1;
    public int TimeBoxID_2;
    public int TimeBoxID_3;
    public int TimeBoxID_4;
    public int TimeBoxID_5;
    public int TimeBoxID_6;
    public int TimeBoxID_7;
    public int TimeBoxID_8;
    public int TimeBoxID_9;
    public int TimeBoxID_10;
    public int TimeBoxID_1_Rate;
    public int TimeBoxID_2_Rate;
    public int TimeBoxID_3_Rate;
    public int TimeBoxID_4_Rate;
    public int TimeBoxID_5_Rate;
    public int TimeBoxID_6_Rate;
    public int TimeBoxID_7_Rate;
    public int TimeBoxID_8_Rate;
    public int TimeBoxID_9_Rate;
    public int TimeBoxID_10_Rate;
    public string RewardGuideText_1 = "";
    public string RewardGuideText_2 = "";
    public string RewardGuideText_3 = "";
    public string RewardGuideImage_1 = "";
    public string RewardGuideImage_2 = "";
    public string RewardGuideImage_3 = "";
    public string BackGround = "";

    // Factors on star points won and lost.
    public decimal WinStarPointHandler;
    public decimal LoseStarPointHandler;
    [Column("GuideBoxList")] public List<int> GuideBoxLsit = [];

    /// <summary>The boxes that a win may bring, with their weights.</summary>
    public IReadOnlyList<(int BoxID, int Rate)> TimeBoxes =>
    [
        (TimeBoxID_1, TimeBoxID_1_Rate), (TimeBoxID_2, TimeBoxID_2_Rate), (TimeBoxID_3, TimeBoxID_3_Rate), (TimeBoxID_4, TimeBoxID_4_Rate),
        (TimeBoxID_5, TimeBoxID_5_Rate), (TimeBoxID_6, TimeBoxID_6_Rate), (TimeBoxID_7, TimeBoxID_7_Rate), (TimeBoxID_8, TimeBoxID_8_Rate),
        (TimeBoxID_9, TimeBoxID_9_Rate), (TimeBoxID_10, TimeBoxID_10_Rate),
    ];

    /// <summary>How likely each of them is, for the places of the guide's texts.</summary>
    public object?[] RewardGuideValues => [.. TimeBoxes.Select(box => (object?)box.Rate)];
}

/// <summary>The series of matches that leads out of a tier.</summary>
public sealed class LeagueUpMatchInfoData
{
    public int Tier;
    public int EventScore;
    public int MatchCnt;
    public int RequiredWinCnt;
    public int TargetBP_Min;
    public int TargetBP_Max;
    public int Success_ChangeScore;
    public int Fail_DecreaseScore;
    public string BackGround = "";
    public int Success_Reward_1;
    public int Success_Reward_2;
    public int Success_Reward_3;
}

/// <summary>The tiers of the league.</summary>
public sealed class TierContainer : TableContainer
{
    [Rows("TierTable")] public List<TierData> TierList = [];
    [Rows("WinningBoxEventTable")] public List<TierData> EventList = [];
    public List<LeagueUpMatchInfoData> LeagueUpMatchInfoList = [];
}

/// <summary>Tiers that have a ranking in common.</summary>
public enum eDivision
{
    Bronze = 1, Silver, Gold, Master,
}

/// <summary>The tiers of the league, the highest first.</summary>
public sealed class TierTable : BaseTable<int, TierData, TierContainer, TierTable>
{
    public List<TierData> TierList { get; private set; } = [];

    public List<TierData> EventList { get; private set; } = [];

    public List<LeagueUpMatchInfoData> LeagueUpMatchInfoList { get; private set; } = [];

    public override int Count => TierList.Count;

    /// <summary>The tier of a score.</summary>
    /// <param name="percent">Passes over tiers that only the best so many percent reach; 0 passes over none.</param>
    public TierData? GetBoxData(int trophy, int percent) => Find(TierList, trophy, percent);

    public TierData? GetEventBoxData(int trophy, int percent) => Find(EventList, trophy, percent);

    public TierData? GetTierData(int leagueKey) => TierList.Find(row => row.TierKey == leagueKey);

    /// <summary>Whoever has no tier yet shows the first one.</summary>
    public string GetTierImage(int tier) => GetTierData(Math.Max(1, tier))?.TierImage ?? "";

    public int GetMyTier(int score) => GetMyTierData(score)?.TierKey ?? 1;

    public TierData? GetMyTierData(int score) => TierList.Find(row => row.TierTrophy <= score);

    public eDivision GetDivision(long score) => GetMyTier((int)score) switch
    {
        <= 3 => eDivision.Bronze,
        <= 5 => eDivision.Silver,
        <= 7 => eDivision.Gold,
        _ => eDivision.Master,
    };

    public double GetTierWinBoost(int trophy) => (double)(GetMyTierData(trophy)?.WinStarPointHandler ?? 1);

    public double GetTierLoseBoost(int trophy) => (double)(GetMyTierData(trophy)?.LoseStarPointHandler ?? 1);

    public LeagueUpMatchInfoData? GetLeagueUpData(int tier) => LeagueUpMatchInfoList.Find(row => row.Tier == tier);

    public override void Release()
    {
        base.Release();
        (TierList, EventList, LeagueUpMatchInfoList) = ([], [], []);
    }

    protected override bool Build(StringBuilder message, TierContainer container, bool checkValidity)
    {
        TierList = [.. container.TierList.OrderByDescending(row => row.TierTrophy)];
        EventList = [.. container.EventList.OrderByDescending(row => row.TierTrophy)];
        LeagueUpMatchInfoList = [.. container.LeagueUpMatchInfoList];
        return Succeed(message, TierList.Count);
    }

    static TierData? Find(List<TierData> tiers, int trophy, int percent) =>
        tiers.Find(row => row.TierTrophy <= trophy && (row.Percentage == 0 || row.Percentage >= percent));
}
