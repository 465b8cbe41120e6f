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
}
