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
    public bool Is_WeavingCancel;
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
    public bool Is_WeavingCancel;
}

/// <summary>The tiers of the league.</summary>
public sealed class TierContainer : TableContainer
{
    [Rows("TierTable")] public List<TierData> TierList = [];
    [Rows("WinningBoxEventTable")] public List<TierData> EventList = [];
    public List<LeagueUpMatchInfoData> LeagueUpMatchInfoList = [];
}
