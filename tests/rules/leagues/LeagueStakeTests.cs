namespace Rules.Tests.Leagues;

/// <summary>Star points of the league: what the screen promises, and the server pays.</summary>
[NonParallelizable]
public sealed class LeagueStakeTests
{
    /// <summary>Two tiers: the second begins at 1000, and a series at 990 leads there. Whoever has once been in it falls no deeper than 1000.</summary>
    TestTables _tables = null!;

    [SetUp]
    public void FillTables()
    {
        _tables = new((ConstantsType.BaseTrophy, 30), (ConstantsType.BonusTrophy, 10), (ConstantsType.BonusTrophyRange, 200), (ConstantsType.StarpointAbuseCheckPoint, 500));
        _tables.Build(TierTable.Instance, new TierContainer
        {
            TierList = [new() { TierKey = 1, LoseStarPointHandler = 1 }, new() { TierKey = 2, TierTrophy = 1000, LoseStarPointHandler = 1 }],
            LeagueUpMatchInfoList = [new() { Tier = 1, EventScore = 990 }],
        });
        _tables.Build(StarpointDropProtectTable.Instance, new StarpointDropProtectContainer
        {
            StarpointDropProtectDataList = [new(), new() { BestStarpointRange = 1000, StarpointDropProtectValue = 1000 }],
        });
    }

    [TearDown]
    public void EmptyTables() => _tables.Dispose();

    /// <summary>With these he goes into a new season. 0 leaves him what he has.</summary>
    [TestCase(999, 0)]
    [TestCase(1000, 800)]
    [TestCase(1999, 1299)]
    [TestCase(2000, 1500)]
    public void ANewSeasonLeavesAPart(int points, int left)
    {
        _tables.Build(DivisionLeagueTable.Instance, new DivisionLeagueContainer
        {
            StarpointResetData = [new() { StartScore = 1000, EndScore = 2000, ResetScore = 800, Kept = 0.5 }, new() { StartScore = 2000, EndScore = 9999, ResetScore = 1500 }],
        });
        Assert.That(DivisionLeagueTable.Instance.GetResetScore(points), Is.EqualTo(left));
    }

    /// <summary>A special day is one for the player: he wins more, and loses less.</summary>
    [TestCase(1500, false, 30, -30)]
    [TestCase(1500, true, 45, -15)]
    [TestCase(970, false, 20, -30, Description = "only a series leads on")]
    [TestCase(990, false, 0, -30)]
    [TestCase(1000, false, 30, 0, Description = "nobody falls out of his tier")]
    [TestCase(1010, false, 30, -10)]
    [TestCase(1010, true, 45, -10)]
    [TestCase(20, false, 45, -20, Description = "beginners win more, and nobody has less than nothing")]
    public void AMatchIsWorth(int score, bool isSpecialDay, int won, int lost)
    {
        var stake = new LeagueStake(score, score, isSpecialDay ? new() { WinScale = 1.5f, LoseScale = 0.5f } : null);

        Assert.That((stake.Move(stake.Gain(score)), stake.Move(-stake.Loss)), Is.EqualTo((won, lost)));
    }
}
