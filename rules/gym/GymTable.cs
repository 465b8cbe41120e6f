namespace Rules.Gym;

/// <summary>How far training takes each stat of a boxer.</summary>
public sealed class TrainingStatData
{
    public int TrainingCharacterID;
    public int MaxPowerJab;
    public int MaxPowerHook;
    public int MaxPowerUppercut;
    public int MaxResistJab;
    public int MaxResistHook;
    public int MaxResistUppercut;
    public int MaxCombinationJab;
    public int MaxCombinationHook;
    public int MaxCombinationUppercut;
    public int MaxSpeedJab;
    public int MaxSpeedHook;
    public int MaxSpeedUppercut;
    public int MaxHealth;
    public int MaxRecovery;
    public int MaxSpeedDownJab;
    public int MaxSpeedDownHook;
    public int MaxSpeedDownUppercut;
    public int MaxCombinationDownJab;
    public int MaxCombinationDownHook;
    public int MaxCombinationDownUppercut;
    public int MaxSkillDamageJab;
    public int MaxSkillDamageHook;
    public int MaxSkillDamageUppercut;

    // What he has without training.
    public int MinPowerJab;
    public int MinPowerHook;
    public int MinPowerUppercut;
    public int MinResistJab;
    public int MinResistHook;
    public int MinResistUppercut;
    public int MinCombinationJab;
    public int MinCombinationHook;
    public int MinCombinationUppercut;
    public int MinSpeedJab;
    public int MinSpeedHook;
    public int MinSpeedUppercut;
    public int MinHealth;
    public int MinRecovery;
    public int MinSpeedDownJab;
    public int MinSpeedDownHook;
    public int MinSpeedDownUppercut;
    public int MinCombinationDownJab;
    public int MinCombinationDownHook;
    public int MinCombinationDownUppercut;
    public int MinSkillDamageJab;
    public int MinSkillDamageHook;
    public int MinSkillDamageUppercut;

    // Factors on what he learns as a partner, and the days of the better one.
    public float BasicPartnerTrainingExpHandler;
    public float DailyPartnerTrainingExpHandler;
    public List<int> DailyPartnerDaysOfWeek = [];
}

/// <summary>The experience that a level of a stat takes.</summary>
public sealed class TrainingStatsLevelExpData
{
    public int Level;
    public int RequireExp;
}

/// <summary>A machine at one of its levels.</summary>
public sealed class TrainingGoodsData
{
    public int GoodsKind;
    public int Level;
    public bool BasicProvision;
    public List<StatType> GoodsStats = [];
    public List<int> GoodsStatsCapacity = [];
    public List<string> GoodsStatsShortName = [];
    public string GoodsName = "";
    public string GoodsDesc = "";
    public string GoodsTypeDesc = "";
    public string ImageBig = "";
    public string ImageSmall = "";
    public string CostKind = "";
    public int CostValue;
    public int Durability;
    public int RepairTime;
    public double DamagePoint;
    public double RequiredEnergy;
    public double TrainingPower;
    public string TrainingSFX = "";
    public string BreakdownTrainingSFX = "";
    public string GoodsProp = "";
    public string GoodsPC = "";
    public string GoodsPropBroken = "";
    public string KindEnum = "";
    public List<string> GoodsStatsFullName = [];
    public int DiscountHandler;
    public string CostDiscountStartTime = "";
    public string CostDiscountEndTime = "";
}

/// <summary>A place for a machine.</summary>
public sealed class SportsGoodsSlotData
{
    public int SlotIdx;
    public bool InitialUnlock;
    public bool Show;
    public string UnlockPriceType = "";
    public int UnlockPrice;
}

/// <summary>Machines that help each other.</summary>
public sealed class SportsGoodsSynergyData
{
    public int ID;

    // A machine that must stand twice is named twice.
    public List<int> SynergyCombination = [];
    public List<int> SynergyTarget = [];
    public double SynergyPercentage;
    public string SynergyApplicationGuide = "";
}

/// <summary>How well a training may go, and how likely.</summary>
public sealed class GreatSuccessData
{
    public int SelectRate;
    public double GreatSuccessPoint;
    public bool GreatSuccess;
}

/// <summary>The sporting goods and their training.</summary>
public sealed class GymContainer : TableContainer
{
    [Rows("TrainingStatData")] public List<TrainingStatData> items = [];
    [Rows("TrainingStatsLevelExpData")] public List<TrainingStatsLevelExpData> items2 = [];
    [Rows("TrainingGoodsData")] public List<TrainingGoodsData> items3 = [];
    [Rows("SportsGoodsSlotData")] public List<SportsGoodsSlotData> items4 = [];
    [Rows("SportsGoodsSynergyData")] public List<SportsGoodsSynergyData> items5 = [];
    [Rows("GreatSuccessData")] public List<GreatSuccessData> items6 = [];
}
