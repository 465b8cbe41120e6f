namespace Rules.Tests.Houses;

/// <summary>What the player reads of his bet while he fights.</summary>
public sealed class BetRulesTests
{
    [TestCase(eSuperRichMissionKind.WIN_USE_MEGA, 1, false, false, TestName = "A mega punch is missing")]
    [TestCase(eSuperRichMissionKind.WIN_USE_MEGA, 2, true, false, TestName = "Both mega punches came")]
    [TestCase(eSuperRichMissionKind.KOWIN_ROUND_WITHIN, 2, false, false, TestName = "There is still time for a knock-out")]
    [TestCase(eSuperRichMissionKind.KOWIN_ROUND_WITHIN, 3, false, true, TestName = "The round of the knock-out is over")]
    public void ABetStandsOpenUntilItIsMetOrLost(eSuperRichMissionKind kind, int value, bool isMet, bool isLost)
    {
        var bet = new SuperRichMission { MissionKind = kind, MissionValue = 2 };
        var match = new MatchAnalytics { CurrentRoundCount = value, PlayerAnalytics = new() { megaPunchSuccessfulCount = value }, EnemyAnalytics = new() };

        Assert.That((BetRules.IsMet(bet, match), BetRules.IsLost(bet, match)), Is.EqualTo((isMet, isLost)));
    }

    /// <summary>One match with a number of its own for each thing that a bet may ask: the values with which it wins.</summary>
    [TestCase(eSuperRichMissionKind.WIN_CHOCOBAR_WITHIN, 1, 99, false)]
    [TestCase(eSuperRichMissionKind.WIN_BEDOWN_WITHIN, 4, 99, false)]
    [TestCase(eSuperRichMissionKind.WIN_BEATEN_WITHIN, 5, 99, false)]
    [TestCase(eSuperRichMissionKind.WIN_USE_MEGA, 0, 3, false)]
    [TestCase(eSuperRichMissionKind.WIN_HP_RATE, 0, 50, false)]
    [TestCase(eSuperRichMissionKind.WIN_WEAVEING_WITHIN, 0, 9, false)]
    [TestCase(eSuperRichMissionKind.KOWIN_ROUND_WITHIN, 2, 99, true)]
    [TestCase(eSuperRichMissionKind.KOWIN_ROUND, 2, 2, true)]
    [TestCase(eSuperRichMissionKind.KOWIN_ATTACKTYPE, 0, 1, true)]
    public void AVictoryWinsWhatItHasMet(eSuperRichMissionKind kind, int least, int most, bool wantsKnockout)
    {
        var match = new MatchAnalytics
        {
            Winner = eWinnerType.PLAYER, CurrentRoundCount = 2, PlayerLevel = 30, PlayerCurrentHP = 40, PlayerMaxHP = 80, EnemyCurrentHP = 7, EnemyMaxHP = 70,
            PlayerAnalytics = new()
            {
                BreakTimeHpRecoverCount = 1, BreakTimeRageCount = 8, megaPunchSuccessfulCount = 3, megaPunchDownCount = 6, megaPunchScore = MegaPunchScore.MegaPunchKo,
                Round1DownCount = 3, Round2DownCount = 1, evadeSuccess = new() { jab = 2, hook = 3, uppercut = 4 },
            },
            EnemyAnalytics = new() { isKoDown = true, successfulAttacksCount = 5, maxComboCount = 2 },
        };

        Assert.That(Won(), Is.EqualTo(Enumerable.Range(least, most - least + 1)));
        match.EnemyAnalytics.isKoDown = false;
        Assert.That(Won().Any(), Is.EqualTo(!wantsKnockout), "on points");
        match.Winner = eWinnerType.ENEMY;
        Assert.That(Won(), Is.Empty, "lost");

        IEnumerable<int> Won() => Enumerable.Range(0, 100).Where(value => BetRules.IsWon(new() { MissionKind = kind, MissionValue = value }, match));
    }

    [TestCase(0, 0, 100, Description = "for everybody")]
    [TestCase(10, 0, 91)]
    [TestCase(10, 20, 11)]
    public void BetsAreForSomeStarPoints(int least, int most, int players)
    {
        var offer = new SuperRichMissionData { Condition_LimitStarPoint_Min = least, Condition_LimitStarPoint_Max = most };
        Assert.That(Enumerable.Range(1, 100).Count(points => offer.IsFor(points)), Is.EqualTo(players));
    }
}
