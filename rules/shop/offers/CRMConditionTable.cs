namespace Rules.Shop.Offers;

/// <summary>What earns a player an offer.</summary>
public enum CRMConditionCategory
{
    Trophy,
    Defeat,
    NotConnected,
    None,
    TutorialEnd,
    AchievementComplete,
    BuyProduct,
    ResetTutorialEnd,
    Division_MaxRairty,
    ArcadeDefeat,
    PurchaseSpecificCRM,
    GearPotentialCollect,
    DivisionSeasonWin,
    RivalRank,
    KnockOutWeeklyScore,
    BossBattleClear,
    GloveUpgrade,
    ArmorUpgrade,
    SubStoryStageClear,
    TargetGearLevelAchievement,
    TargetBioGearLevelAchievement,
    KnockOutHighScore,
    ClanWarPlay,
    RivalGradeUp,
    OptionChange,
    OptionChangeMaxValue,
    IntensiveTraining,
    PartnerTraining,
    TargetMember,
    LeagueUpMatchSuccess,
}

/// <summary>When a player gets an offer.</summary>
public sealed class CRMConditionData
{
    public int ProductID;
    public string InAppID = "";
    public CRMConditionCategory ConditionType;
    public string Desc = "";

    // A highest value of 0 asks for the lowest one exactly.
    public int MinValue;
    public int MaxValue;
    public int ResetTime;
    public int MinTier;
    public int MaxTier;
    public int MinPay;
    public int MaxPay;
    public int SubValue;
}

/// <summary>Who gets a personal offer, and when.</summary>
public sealed class CRMConditionContainer : TableContainer
{
    [Rows("CRMCondition")] public List<CRMConditionData> items = [];
}
