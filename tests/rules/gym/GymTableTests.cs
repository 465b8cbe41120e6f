using System.Reflection;

namespace Rules.Tests.Gym;

/// <summary>What a training costs, wears off and brings.</summary>
public sealed class GymTableTests
{
    const int Bag = 5, Belt = 7;

    TestTables _tables = null!;

    [SetUp]
    public void Fill()
    {
        _tables = new(
            (ConstantsType.BaseDemandGymPointValue, 10), (ConstantsType.GymPointDiscountHandler, 1), (ConstantsType.GymPointDiscountCriteria, 5),
            (ConstantsType.SameSportsGoodsTrainingDistancePenalty_0, 30), (ConstantsType.SameSportsGoodsTrainingDistancePenalty_1, 20),
            (ConstantsType.SameSportsGoodsTrainingDistancePenalty_2, 10), (ConstantsType.SameSportsGoodsTrainingDistancePenalty_3, 5),
            (ConstantsType.SameSportsGoodsOverCombinationCnt, 3), (ConstantsType.SameSportsGoodsOverCombinationPenalty, 15),
            (ConstantsType.SportsGoodsOneCycleTrainingDamage, 10), (ConstantsType.SportsGoodsDamageEfficiencyController, 2),
            (ConstantsType.BreakdownSportsGoodsTrainingHandler, 0.5));
        _tables.Build(GymTable.Instance, new GymContainer
        {
            items3 =
            [
                new() { GoodsKind = Bag, Level = 1, TrainingPower = 200, DamagePoint = 3, GoodsStats = [StatType.POWER_JAB], GoodsStatsCapacity = [7] },
                new() { GoodsKind = Belt, Level = 1, TrainingPower = 200, DamagePoint = 3, GoodsStats = [StatType.HEALTH], GoodsStatsCapacity = [7] },
            ],
            items =
            [
                new()
                {
                    TrainingCharacterID = 1, MaxPowerJab = 5, MaxHealth = 60, BasicPartnerTrainingExpHandler = 0.5f, DailyPartnerTrainingExpHandler = 0.75f, DailyPartnerDaysOfWeek = [1, 7],
                },
            ],
            items2 = [.. Enumerable.Range(0, 10).Select(level => new TrainingStatsLevelExpData { Level = level, RequireExp = 100 })],
        });
    }

    [TearDown]
    public void Forget() => _tables.Dispose();

    [TestCase(4, 40)]
    [TestCase(5, 49)]
    [TestCase(8, 76)]
    public void ManyMachinesAtOnceCostLessEach(int slots, int points) => Assert.That(GymTable.Instance.GetRequiredGymPointForTraining(slots), Is.EqualTo(points));

    [TestCase(6, 6)]
    [TestCase(2, 13)]
    public void AndWearLessEach(int slots, int wear) => Assert.That(GymTable.Instance.GetDurabilityAfterTraining(Bag, 1, slots), Is.EqualTo(wear));

    [Test]
    public void TheSameMachineAgainBringsLess()
    {
        var percent = new Dictionary<int, double>();
        List<int> slots = [Bag, Bag, Belt, Bag];

        Assert.That(slots.Select((_, place) => GymTable.Instance.GetExpAfterTraining(percent, slots, place, 1, 100, 1, 1)), Is.EqualTo(new[] { 200, 140, 200, 70 }));
    }

    /// <summary>The first of them stands there again, so many places on.</summary>
    [TestCase(1, 140), TestCase(2, 160), TestCase(3, 180), TestCase(4, 190), TestCase(5, 200)]
    public void AndTheMoreTheFartherApart(int distance, int exp)
    {
        List<int> slots = [Bag, .. Enumerable.Repeat(Belt, distance - 1), Bag];

        Assert.That(GymTable.Instance.GetExpAfterTraining([], slots, distance, 1, 100, 1, 1), Is.EqualTo(exp));
    }

    /// <summary>A screen has an empty place between them, and says the same.</summary>
    [Test]
    public void ABrokenMachineBringsHalf([Values] bool isScreen)
    {
        var (percent, gym) = (new Dictionary<int, double>(), GymTable.Instance);

        Assert.That(Enumerable.Range(0, 2).Select(place => isScreen
            ? gym.GetExpAfterTrainingByClient(percent, [Bag, 0, Bag], 2 * place + 1, 1, 0, 1, 1) : gym.GetExpAfterTraining(percent, [Bag, Bag], place, 1, 0, 1, 1)), Is.EqualTo(new[] { 100, 70 }));
    }

    [TestCase(DayOfWeek.Sunday, 0.75)]
    [TestCase(DayOfWeek.Monday, 0.75)]
    [TestCase(DayOfWeek.Tuesday, 0.5)]
    public void APartnerHasDaysOnWhichHeLearnsMore(DayOfWeek day, double share) => Assert.That(GymTable.Instance.GetPartnerEfficiency(1, day), Is.EqualTo(share));

    [TestCase(StatType.POWER_JAB, 5, GymError.LimitCharacter)]
    [TestCase(StatType.HEALTH, 7, GymError.LimitGoods)]
    [TestCase(StatType.HEALTH, 6, GymError.Success)]
    public void BoxerAndMachineHaveLimits(StatType stat, int level, GymError expected) =>
        Assert.That(GymTable.Instance.IsStatMaxLevel(1, stat, level, 1), Is.EqualTo(expected));

    /// <summary>Each stat has numbers of its own.</summary>
    [Test]
    public void WhatABoxerCanLearnIsKnownStatByStat([Values("Max", "Min")] string end)
    {
        var row = new TrainingStatData();
        foreach (var (number, field) in typeof(TrainingStatData).GetFields().Where(field => field.Name.StartsWith(end, StringComparison.Ordinal)).Index())
            field.SetValue(row, 1 + number);

        Assert.That(TrainingStatData.Trainable.Select(stat => end == "Max" ? row.GetMaxValue(stat) : row.GetMinValue(stat)), Is.EqualTo(TrainingStatData.Trainable.Select(stat =>
            typeof(TrainingStatData).GetField($"{end}{stat}".Replace("_", ""), BindingFlags.IgnoreCase | BindingFlags.Public | BindingFlags.Instance)!.GetValue(row))));
    }

    [TestCase(StatType.HEALTH, 3, 99, 3, 99)]
    [TestCase(StatType.HEALTH, 3, 250, 5, 50, Description = "what goes beyond a level counts for the next one")]
    [TestCase(StatType.POWER_JAB, 4, 250, 5, 0, Description = "what no level can take is lost")]
    public void ExperienceLeadsAsFarAsBoxerAndMachineAllow(StatType stat, int level, int exp, int reached, int left) =>
        Assert.That(GymTable.Instance.Grow(1, stat, level, exp, 1), Is.EqualTo((reached, left)));
}
