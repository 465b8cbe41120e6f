namespace Rules.Gym;

/// <summary>How far training takes each stat of a boxer.</summary>
public sealed class TrainingStatData
{
    /// <summary>The stats that a gym can train, in the order of the fields.</summary>
    public static readonly StatType[] Trainable =
    [
        StatType.POWER_JAB, StatType.POWER_HOOK, StatType.POWER_UPPERCUT, StatType.RESIST_JAB, StatType.RESIST_HOOK, StatType.RESIST_UPPERCUT,
        StatType.COMBINATION_JAB, StatType.COMBINATION_HOOK, StatType.COMBINATION_UPPERCUT, StatType.SPEED_JAB, StatType.SPEED_HOOK,
        StatType.SPEED_UPPERCUT, StatType.HEALTH, StatType.RECOVERY, StatType.SPEED_DOWN_JAB, StatType.SPEED_DOWN_HOOK,
        StatType.SPEED_DOWN_UPPERCUT, StatType.COMBINATION_DOWN_JAB, StatType.COMBINATION_DOWN_HOOK, StatType.COMBINATION_DOWN_UPPERCUT,
        StatType.SKILLDAMAGE_JAB, StatType.SKILLDAMAGE_HOOK, StatType.SKILLDAMAGE_UPPERCUT,
    ];

    StatData? _most;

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

    /// <summary>He learns more as a partner.</summary>
    public bool IsPartnerDay(DayOfWeek day) => DailyPartnerDaysOfWeek.Exists(number => number % 7 == (int)day);

    /// <summary>The highest level of each stat.</summary>
    public StatData CharacterStats => _most ??= All(GetMaxValue);

    /// <summary>What he can already when he is hired.</summary>
    public StatData GuaranteedStats => All(GetMinValue);

    public int GetMaxValue(StatType type) => type switch
    {
        StatType.POWER_JAB => MaxPowerJab, StatType.POWER_HOOK => MaxPowerHook, StatType.POWER_UPPERCUT => MaxPowerUppercut,
        StatType.RESIST_JAB => MaxResistJab, StatType.RESIST_HOOK => MaxResistHook, StatType.RESIST_UPPERCUT => MaxResistUppercut,
        StatType.COMBINATION_JAB => MaxCombinationJab, StatType.COMBINATION_HOOK => MaxCombinationHook, StatType.COMBINATION_UPPERCUT => MaxCombinationUppercut,
        StatType.SPEED_JAB => MaxSpeedJab, StatType.SPEED_HOOK => MaxSpeedHook, StatType.SPEED_UPPERCUT => MaxSpeedUppercut,
        StatType.HEALTH => MaxHealth, StatType.RECOVERY => MaxRecovery,
        StatType.SPEED_DOWN_JAB => MaxSpeedDownJab, StatType.SPEED_DOWN_HOOK => MaxSpeedDownHook, StatType.SPEED_DOWN_UPPERCUT => MaxSpeedDownUppercut,
        StatType.COMBINATION_DOWN_JAB => MaxCombinationDownJab, StatType.COMBINATION_DOWN_HOOK => MaxCombinationDownHook,
        StatType.COMBINATION_DOWN_UPPERCUT => MaxCombinationDownUppercut,
        StatType.SKILLDAMAGE_JAB => MaxSkillDamageJab, StatType.SKILLDAMAGE_HOOK => MaxSkillDamageHook, StatType.SKILLDAMAGE_UPPERCUT => MaxSkillDamageUppercut,
        _ => 0,
    };

    public int GetMinValue(StatType type) => type switch
    {
        StatType.POWER_JAB => MinPowerJab, StatType.POWER_HOOK => MinPowerHook, StatType.POWER_UPPERCUT => MinPowerUppercut,
        StatType.RESIST_JAB => MinResistJab, StatType.RESIST_HOOK => MinResistHook, StatType.RESIST_UPPERCUT => MinResistUppercut,
        StatType.COMBINATION_JAB => MinCombinationJab, StatType.COMBINATION_HOOK => MinCombinationHook, StatType.COMBINATION_UPPERCUT => MinCombinationUppercut,
        StatType.SPEED_JAB => MinSpeedJab, StatType.SPEED_HOOK => MinSpeedHook, StatType.SPEED_UPPERCUT => MinSpeedUppercut,
        StatType.HEALTH => MinHealth, StatType.RECOVERY => MinRecovery,
        StatType.SPEED_DOWN_JAB => MinSpeedDownJab, StatType.SPEED_DOWN_HOOK => MinSpeedDownHook, StatType.SPEED_DOWN_UPPERCUT => MinSpeedDownUppercut,
        StatType.COMBINATION_DOWN_JAB => MinCombinationDownJab, StatType.COMBINATION_DOWN_HOOK => MinCombinationDownHook,
        StatType.COMBINATION_DOWN_UPPERCUT => MinCombinationDownUppercut,
        StatType.SKILLDAMAGE_JAB => MinSkillDamageJab, StatType.SKILLDAMAGE_HOOK => MinSkillDamageHook, StatType.SKILLDAMAGE_UPPERCUT => MinSkillDamageUppercut,
        _ => 0,
    };

    static StatData All(Func<StatType, int> level)
    {
        var stats = new StatData(initLevel: 0);
        foreach (var type in Trainable)
            stats.UpdateStat(type, level(type), 0);
        return stats;
    }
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

    /// <summary>From 1 on.</summary>
    public int Level;
    public bool BasicProvision;
    public List<StatType> GoodsStats = [];

    /// <summary>The highest level that it takes each of them to.</summary>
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

    /// <summary>How each move on it sounds, and what comes with it while it is broken.</summary>
    public string TrainingSFX = "";
    public string BreakdownTrainingSFX = "";
    public string GoodsProp = "";

    /// <summary>What a boxer does on it, one after the other.</summary>
    public List<string> GoodsPC = [];
    public string GoodsPropBroken = "";

    /// <summary>The place in the hall where it stands.</summary>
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

/// <summary>Why training takes a stat no further.</summary>
public enum GymError
{
    Success,
    LimitCharacter,
    LimitGoods,
}

/// <summary>The machines of the health club, and what an hour on them is worth.</summary>
public sealed class GymTable : BaseTable<int, TrainingStatData, GymContainer, GymTable>
{
    /// <summary>The levels of each kind of machine.</summary>
    public OrderedDictionary<int, List<TrainingGoodsData>> TrainingGoodsList { get; } = [];
    public OrderedDictionary<int, SportsGoodsSlotData> SportsGoodsSlot { get; } = [];
    public List<SportsGoodsSynergyData> SportsGoodsSynergy { get; private set; } = [];
    public List<GreatSuccessData> GreatSuccess { get; private set; } = [];
    public List<TrainingStatData> TrainingStats { get; private set; } = [];
    public Dictionary<int, int> TrainingStatsLevelExp { get; } = [];

    /// <summary>The one machine that trains a stat.</summary>
    public Dictionary<StatType, int> CharacterStatGoods { get; } = [];

    public override int Count => TrainingStats.Count;

    public TrainingStatData? GetTrainingStatData(int charId) => TrainingStats.Find(row => row.TrainingCharacterID == charId);

    public int GetTrainingStatLevel(int charId, StatType type) => GetTrainingStatData(charId)?.CharacterStats.GetStatLevel(type) ?? 0;

    public int GetStatMaxLevelByGoods(StatType type, int goodsLevel) =>
        CharacterStatGoods.TryGetValue(type, out var kind) && GetTrainingGoodsData(kind, goodsLevel) is { } row && row.GoodsStats.IndexOf(type) is >= 0 and var place
            ? row.GoodsStatsCapacity.ElementAtOrDefault(place) : 0;

    public GymError IsStatMaxLevel(int charId, StatType type, int statLevel, int goodsLevel) =>
        statLevel >= GetTrainingStatLevel(charId, type) ? GymError.LimitCharacter
        : statLevel >= GetStatMaxLevelByGoods(type, goodsLevel) ? GymError.LimitGoods : GymError.Success;

    public TrainingGoodsData? GetTrainingGoodsData(int kind, int level) => TrainingGoodsList.GetValueOrDefault(kind)?.Find(row => row.Level == level);

    public TrainingGoodsData? GetTrainingGoodsData(int kind) => TrainingGoodsList.GetValueOrDefault(kind)?.FirstOrDefault();

    public int GetTrainingGoodsDataMaxCount(int kind) => TrainingGoodsList.GetValueOrDefault(kind)?.Count ?? 0;

    public int GetGoodsID(StatType type) => CharacterStatGoods[type];

    /// <summary>What the machines that stand together add to one of them, in percent.</summary>
    public double GetSynergyPercentage(List<int> slots, int kind) => SportsGoodsSynergy
        .Where(row => row.SynergyTarget.Contains(kind)
            && row.SynergyCombination.Where(id => id > 0).CountBy(id => id).All(needed => slots.Count(id => id == needed.Key) >= needed.Value))
        .Sum(row => row.SynergyPercentage);

    /// <summary>Where experience leads a stat, as far as boxer and machine allow. What no level can take is lost.</summary>
    public (int Level, int Exp) Grow(int charId, StatType type, int level, int exp, int goodsLevel)
    {
        while (IsStatMaxLevel(charId, type, level, goodsLevel) == GymError.Success)
        {
            if (!TrainingStatsLevelExp.TryGetValue(level, out var needed) || exp < needed)
                return (level, exp);
            (level, exp) = (level + 1, exp - needed);
        }

        return (level, 0);
    }

    /// <summary>What a partner learns of what the boxer does: on some days of the week he learns more.</summary>
    public double GetPartnerEfficiency(int charId, DayOfWeek day) => GetTrainingStatData(charId) is not { } row ? 0
        : row.IsPartnerDay(day) ? row.DailyPartnerTrainingExpHandler : row.BasicPartnerTrainingExpHandler;

    /// <summary>Diamonds for so many steps of several trainings each, before any sale. A partner costs extra.</summary>
    public static int GetIntensiveTrainingPrice(int steps, bool hasPartner)
    {
        var price = Whole(ConstantsType.IntensiveTrainingPrice);
        return steps * (price + (hasPartner ? (int)(price * ConstantTable.Instance.Get(ConstantsType.PartnerTrainingPriceHandler)) : 0));
    }

    /// <summary>More machines at once cost less each.</summary>
    public int GetRequiredGymPointForTraining(int slots) =>
        slots * Whole(ConstantsType.BaseDemandGymPointValue)
        - Math.Max(0, slots - Whole(ConstantsType.GymPointDiscountCriteria) + 1) * Whole(ConstantsType.GymPointDiscountHandler);

    /// <summary>
    /// The experience from one machine. The same one again, soon after, brings less.
    /// </summary>
    /// <param name="lastPercent">What each kind is still worth in this training; empty before its first machine.</param>
    /// <param name="slots">The machines in their order, without gaps.</param>
    /// <param name="index">In that list.</param>
    /// <param name="partner">How well the boxer learns as somebody's partner; 1 for the one who trains.</param>
    public int GetExpAfterTraining(Dictionary<int, double> lastPercent, List<int> slots, int index, int goodsLevel, int durability, double partner, double greatSuccess)
    {
        if (index < 0 || index >= slots.Count || GetTrainingGoodsData(slots[index], goodsLevel) is not { } row)
            return 0;

        var kind = slots[index];
        var before = slots.Take(index).ToList();
        var distance = index - before.LastIndexOf(kind);
        var penalty = !before.Contains(kind) ? 0 : distance switch
        {
            1 => Whole(ConstantsType.SameSportsGoodsTrainingDistancePenalty_0),
            2 => Whole(ConstantsType.SameSportsGoodsTrainingDistancePenalty_1),
            3 => Whole(ConstantsType.SameSportsGoodsTrainingDistancePenalty_2),
            4 => Whole(ConstantsType.SameSportsGoodsTrainingDistancePenalty_3),
            _ => 0,
        };
        if (before.Count(id => id == kind) + 1 >= Whole(ConstantsType.SameSportsGoodsOverCombinationCnt))
            penalty += Whole(ConstantsType.SameSportsGoodsOverCombinationPenalty);

        var percent = lastPercent[kind] = Math.Max(lastPercent.GetValueOrDefault(kind, 100) - penalty, 0);
        var share = (int)Math.Max(GetSynergyPercentage(slots, kind) + percent, 0) * 0.01;
        var broken = durability == 0 ? ConstantTable.Instance[ConstantsType.BreakdownSportsGoodsTrainingHandler] : 1;
        return (int)(broken * (row.TrainingPower * share * greatSuccess) * partner);
    }

    /// <summary>The same for a screen, whose list holds 0 for each empty slot.</summary>
    /// <param name="slotNumber">From 1 on.</param>
    public int GetExpAfterTrainingByClient(Dictionary<int, double> lastPercent, List<int> slots, int slotNumber, int goodsLevel, int durability, double partner, double greatSuccess) =>
        GetExpAfterTraining(lastPercent, slots.FindAll(id => id != 0), slotNumber - 1 - slots.Take(slotNumber - 1).Count(id => id == 0), goodsLevel, durability, partner, greatSuccess);

    /// <summary>What a training wears off a machine.</summary>
    public int GetDurabilityAfterTraining(int kind, int level, int slots) => GetTrainingGoodsData(kind, level) is { } row
        ? (int)MathExt.RoundUp(row.DamagePoint + ConstantTable.Instance[ConstantsType.SportsGoodsOneCycleTrainingDamage]
            / Math.Max(slots - ConstantTable.Instance[ConstantsType.SportsGoodsDamageEfficiencyController], 1))
        : 0;

    public override void Release()
    {
        base.Release();
        TrainingGoodsList.Clear();
        SportsGoodsSlot.Clear();
        TrainingStatsLevelExp.Clear();
        CharacterStatGoods.Clear();
        (SportsGoodsSynergy, GreatSuccess, TrainingStats) = ([], [], []);
    }

    protected override bool Build(StringBuilder message, GymContainer container, bool checkValidity)
    {
        foreach (var row in container.items3)
        {
            TrainingGoodsList.GetOrAdd(row.GoodsKind).Add(row);
            foreach (var stat in row.GoodsStats)
                if (!CharacterStatGoods.TryAdd(stat, row.GoodsKind) && CharacterStatGoods[stat] != row.GoodsKind)
                    return Fail(message, $"Goods ID:{CharacterStatGoods[stat]}, Stat:{stat} is Duplicate!");
        }

        foreach (var row in container.items4)
            SportsGoodsSlot.Add(row.SlotIdx, row);
        foreach (var row in container.items2)
            TrainingStatsLevelExp.Add(row.Level, row.RequireExp);
        (TrainingStats, SportsGoodsSynergy, GreatSuccess) = (container.items, container.items5, container.items6);
        return Succeed(message, TrainingStats.Count);
    }

    static int Whole(ConstantsType type) => (int)ConstantTable.Instance[type];
}
