using static Game.Features.Leagues.Rankings.UILeaderBoardListItem;

namespace Game.Tests.Features;

/// <summary>What rankings say in numbers.</summary>
public sealed class RankingTests
{
    [TestCase(1, 3, "33.34")]
    [TestCase(3, 3, "100")]
    [TestCase(1, 40_000, "0.01")]
    [TestCase(0, 3, "-")]
    [TestCase(1, 0, "-")]
    public void NobodyIsAmongTheBestNoPercent(int rank, int total, string share) => Assert.That(GetRateToString(rank, total), Is.EqualTo(share));

    [TestCase(1, 0)]
    [TestCase(3, 0)]
    [TestCase(4, 1)]
    [TestCase(12, 9)]
    public void ThePlayerSeesHisPlaceWhenAWeekEnds(int rank, int row) => Assert.That(UILeagueClosedPopup.GetSelectIndex(rank), Is.EqualTo(row));

    [TestCase(1, 0)]
    [TestCase(2, 0)]
    [TestCase(9, 7)]
    public void ARankingBeginsWithWhomThePlayerOvertakesNext(int place, int row) => Assert.That(UILeaderBoard.FirstInView(place), Is.EqualTo(row));

    [TestCase(9, 2, eChangeRank.up)]
    [TestCase(2, 9, eChangeRank.down)]
    [TestCase(0, 9, eChangeRank.equal)]
    public void ItsArrowsSayWhoClimbs(int yesterday, int today, eChangeRank look) =>
        Assert.That(ChangeOf(RiseOf(new() { YESTERDAY_RANK = yesterday, TODAY_RANK = today })), Is.EqualTo(look));

    [TestCase(25, eChangeRank.doubleUp)]
    [TestCase(19, eChangeRank.up)]
    [TestCase(0, eChangeRank.equal)]
    [TestCase(-19, eChangeRank.down)]
    [TestCase(-20, eChangeRank.doubleDown)]
    public void ALeapLooksDifferentFromAStep(int rise, eChangeRank look) => Assert.That(ChangeOf(rise), Is.EqualTo(look));
}
