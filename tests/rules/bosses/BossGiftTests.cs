namespace Rules.Tests.Bosses;

/// <summary>What fights against bosses pay.</summary>
[NonParallelizable]
public sealed class BossGiftTests
{
    const int Boss = 11, Next = 12;

    TestTables _tables = null!;

    [SetUp]
    public void Fill()
    {
        _tables = new();
        _tables.Build(GameCustomTable.Instance, new GameCustomContainer
        {
            items = [.. new[] { ("RewardSteps", "100,1000"), ("RewardRanks", "1,10"), ("RewardPoint_2", "70"), ("RewardPoint_BossDownBonus_2", "20") }
                .Select(row => new GameCustomData { ItemKey = $"BossBattle{row.Item1}", ItemValue = row.Item2 })],
        });
        _tables.Build(BossBattleTable.Instance, new BossBattleContainer
        {
            ClanBattleListData = [new() { ID = Next, Order = 2 }, new() { ID = Boss, Order = 1, ClanBossBreakRewardId = 3, ClanBossPlayRewardId = 4 }],
            ClanBossBreakRewardData =
            [
                new() { ClanBossBreakRewardId = 3, MinHP = 100, MaxHP = 100, RewardPackageID = 9 }, new() { ClanBossBreakRewardId = 3, MinHP = 0, MaxHP = 30, RewardPackageID = 7 },
                new() { ClanBossBreakRewardId = 3, MinHP = 30, MaxHP = 100, RewardPackageID = 8 }, new() { ClanBossBreakRewardId = 4, MaxHP = 100, RewardPackageID = 1 },
            ],
            ClanBossPlayRewardData =
            [
                new() { ClanBossPlayRewardGroupId = 4, MinScore = 9000, MaxScore = 9000, RewardPackageID = 6 }, new() { ClanBossPlayRewardGroupId = 4, MaxScore = 500, RewardPackageID = 4 },
                new() { ClanBossPlayRewardGroupId = 4, MinScore = 500, MaxScore = 9000, RewardPackageID = 5 }, new() { ClanBossPlayRewardGroupId = 3, MaxScore = 9000, RewardPackageID = 1 },
            ],
        });
    }

    [TearDown]
    public void Empty() => _tables.Dispose();

    [Test]
    public void EachBossOfTheEventsHasHisOwnGifts()
    {
        Assert.That(BossBattleGifts.StepsOf(3).ConvertAll(step => (step.TotalScoreRewardLevel, step.RequiredTotalScore, step.RewardPackageID)),
            Is.EqualTo(new[] { (1, 100, 22301), (2, 1000, 22302) }));
        Assert.That(BossBattleGifts.RanksOf(3).ConvertAll(rank => (rank.RankType, rank.RankValue, rank.RewardPackageID)),
            Is.EqualTo(new[] { (eBossBattleRankType.TOP3, 1, 22351), (eBossBattleRankType.Range, 10, 22352) }));
        Assert.That((BossBattleGifts.FactorOf(1), BossBattleGifts.FactorOf(3), BossBattleGifts.GaugePoints(2, 3)), Is.EqualTo((1.0, 2.0, 130)));
    }

    /// <summary>Ranks 1 and 10 end a band.</summary>
    [TestCase(0, 0, 10)]
    [TestCase(1, 1, 0)]
    [TestCase(2, 10, 1)]
    [TestCase(10, 10, 1)]
    [TestCase(11, 0, 10)]
    public void APlaceBringsWhatItsBandDoes(int place, int own, int next)
    {
        var ranks = BossBattleGifts.RanksOf(3);
        Assert.That((BossBattleGifts.Of(ranks, place)?.RankValue ?? 0, BossBattleGifts.Above(ranks, place)?.RankValue ?? 0), Is.EqualTo((own, next)));
    }

    /// <summary>The clan's part of him, in percent.</summary>
    [TestCase(0, 7)]
    [TestCase(29.9f, 7)]
    [TestCase(30, 8)]
    [TestCase(99.9f, 8)]
    [TestCase(100, 9)]
    public void TheMoreTheClanBreaksTheMoreItGets(float percent, int package) => Assert.That(BossBattleTable.Instance.GetClanBossBreakReward(Boss, percent)!.RewardPackageID, Is.EqualTo(package));

    [TestCase(0, false, 4)]
    [TestCase(499, false, 4)]
    [TestCase(500, false, 5)]
    [TestCase(500, true, 6, Description = "the last blow")]
    public void TheHarderTheBlowTheMoreItPays(long score, bool isBreak, int package) =>
        Assert.That(BossBattleTable.Instance.GetClanBossPlayReward(Boss, score, isBreak)!.RewardPackageID, Is.EqualTo(package));

    [Test]
    public void BossesOfClansTakeTurns() =>
        Assert.That(new[] { 0, Boss, Next }.Select(last => BossBattleTable.Instance.GetNextRotateClanBoss(last)!.ID), Is.EqualTo(new[] { Boss, Next, Boss }));
}
