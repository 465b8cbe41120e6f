using static Rules.Constants.ConstantsType;

namespace Rules.Tests.Match;

/// <summary>What a match pays, and what it could have paid at most.</summary>
[NonParallelizable]
public sealed class MatchPayTests
{
    /// <summary>A stronger opponent pays more, a weaker one less, both up to a limit.</summary>
    /// <param name="opponent">His level; the player has 9.</param>
    /// <param name="round">In which he was knocked out; 0 where the player was.</param>
    [TestCase(9, 1, "200 of 200 points, 400 of 400 gold")]
    [TestCase(9, 3, "120 of 200 points, 240 of 400 gold")]
    [TestCase(9, 0, "0 of 200 points, 100 of 400 gold")]
    [TestCase(11, 1, "250 of 250 points, 500 of 550 gold")]
    [TestCase(99, 1, "300 of 300 points, 600 of 600 gold")]
    [TestCase(7, 1, "100 of 100 points, 200 of 200 gold")]
    [TestCase(1, 1, "50 of 50 points, 100 of 100 gold")]
    public void ItPaysByTheOpponentAndTheRound(int opponent, int round, string pays)
    {
        using var tables = new TestTables(
            (MaxGameResultScore, 100), (expPerOneGame, 100), (additionExpRatePerLevelUp, 0.125f), (additionExpRatePerOverLevel, 0.125f), (deductionExpRatePerUnderLevel, 0.25f),
            (limitExpRatePerLevelDiff, 0.5f), (minGuaranteeExpRate, 0.25f), (goldPerOneGame, 200), (additionGoldRatePerLevelUp, 0.125f), (additionGoldRatePerOverLevel, 0.1875f),
            (deductionGoldRatePerUnderLevel, 0.25f), (limitGoldRatePerLevelDiff, 0.5f), (minGuaranteeGoldRate, 0.25f));
        foreach (var grade in Enum.GetValues<MatchResultGrade>())
            MatchResultGradeTable.Items[(int)grade] = new() { Grade = grade, Score = 20 * ((int)grade + 1) };
        var worth = new MatchAnalytics
        {
            PlayerLevel = 9, EnemyLevel = opponent, CurrentRoundCount = Math.Max(1, round), Winner = round > 0 ? eWinnerType.PLAYER : eWinnerType.ENEMY,
            PlayerAnalytics = new() { isKoDown = round == 0 },
        }.Analysis();

        Assert.That($"{worth.ACQUIRE_EXP:0} of {worth.MAX_ACQUISITION_EXP:0} points, {worth.ACQUIRE_GOLD:0} of {worth.MAX_ACQUISITION_GOLD:0} gold", Is.EqualTo(pays));
    }
}
