namespace Rules.Tests.Formulas;

[NonParallelizable]
public sealed class MatchRuleTests
{
    static readonly (ConstantsType, double)[] _trophies =
    [
        (ConstantsType.BaseTrophy, 30), (ConstantsType.BonusTrophy, 10), (ConstantsType.BonusTrophyRange, 200),
        (ConstantsType.StarpointAbuseCheckPoint, 400), (ConstantsType.StarpointAbuseRange, 100), (ConstantsType.StarpointAbuseRangeModificationValue, 25),
    ];

    [TestCase(1000, 1100, 35)]
    [TestCase(1500, 1000, 20)]
    [TestCase(700, 900, 60)]
    [TestCase(1000, 900, 25)]
    public void AVictoryOverTheStrongerPaysMore(int own, int other, double points)
    {
        using var tables = new TestTables(_trophies);

        Assert.That(CommonLogicFunc.CalcPCWinLeaderScore_old(own, other, 0, eModeType.CHALLENGE_MODE), Is.EqualTo(points));
    }

    /// <summary>Whoever was as good as that once falls no deeper.</summary>
    [TestCase(499, 0)]
    [TestCase(500, 400)]
    [TestCase(999, 400)]
    [TestCase(1000, 900)]
    public void NobodyFallsBelowHisFloor(int best, int floor)
    {
        using var tables = new TestTables();
        tables.Build(StarpointDropProtectTable.Instance, new StarpointDropProtectContainer
        {
            StarpointDropProtectDataList = [new(), new() { BestStarpointRange = 500, StarpointDropProtectValue = 400 }, new() { BestStarpointRange = 1000, StarpointDropProtectValue = 900 }],
        });

        Assert.That(StarpointDropProtectTable.Instance.GetDropProtectValue(best), Is.EqualTo(floor));
    }

    [Test]
    public void GoldThatAVictoryTakes()
    {
        using var tables = new TestTables(
            (ConstantsType.StealRateHandler, 50_000), (ConstantsType.StealRate_MinReviseValue, 3), (ConstantsType.StealRate_MaxValue, 10));
        tables.Build(StealTable.Instance, new StealContainer
        {
            items = [new() { Level = 1, PcStealableGold = 9_000, NpcStealableGold = 20_000, MinStealableGold = 500 }, new() { Level = 5 }],
        });

        Assert.That(CommonLogicFunc.CalcPcStealableGold(1, 123_456, 1), Is.EqualTo(6673));
        Assert.That(CommonLogicFunc.CalcPcStealableGold(4, 123_456, 3), Is.EqualTo(6673), "levels between two rows use the lower one");
    }

    [TestCase(1, 3, 330)]
    [TestCase(1, 8, 120)]
    [TestCase(5, 0, 0)]
    public void GoldGoesByWholePercentsOfTheScore(double score, double highest, long gold) =>
        Assert.That(CommonLogicFunc.CalcLootedGold(true, score, highest, 1000), Is.EqualTo(gold));

    [TestCase(9999, "")]
    [TestCase(20056, "Bot Promoto")]
    [TestCase(20057, "Promoto User")]
    [TestCase(100000, "Promoto User")]
    public void MadeUpPlayersAreToldByTheirNumbers(long member, string kinds) => Assert.That(
        string.Join(' ', new[]
        {
            CommonLogicFunc.IsBotData(member) ? "Bot" : null, CommonLogicFunc.IsPromotoBotData(member) ? "Promoto" : null,
            CommonLogicFunc.IsUserBotData(member) ? "User" : null,
        }.OfType<string>()),
        Is.EqualTo(kinds));

    [TestCase(1, true, false, MatchResultGrade.S)]
    [TestCase(3, true, false, MatchResultGrade.B)]
    [TestCase(0, true, false, MatchResultGrade.B)]
    [TestCase(2, false, true, MatchResultGrade.D)]
    [TestCase(3, false, false, MatchResultGrade.C)]
    public void GradesOfAMatch(int round, bool won, bool knockedOut, MatchResultGrade grade) =>
        Assert.That(CommonLogicFunc.GetMatchResultGrade(round, won, knockedOut), Is.EqualTo(grade));
}
