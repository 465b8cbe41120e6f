namespace Rules.Tests.Leagues;

[NonParallelizable]
public sealed class MatchRewardTableTests
{
    /// <summary>A row counts from its key on; what can be won at best is the group that comes least often.</summary>
    [TestCase(10, 0, "")]
    [TestCase(11, 11, "8 9")]
    [TestCase(14, 11, "8 9")]
    [TestCase(20, 15, "7")]
    public void ABoxTellsTheBestOfIt(int step, int row, string gifts)
    {
        using var tables = new TestTables();
        tables.Build(MatchRewardTable.Instance, new MatchRewardContainer
        {
            RewardGroup =
            [
                new() { RewardID = 11, RewardGroupID_1 = 1, RewardGroupRate_1 = 90, RewardGroupID_2 = 2, RewardGroupRate_2 = 4, RewardGroupID_3 = 1, RewardGroupRate_3 = 6 },
                new() { RewardID = 15, RewardGroupID_1 = 1, RewardGroupRate_1 = 1, RewardGroupID_2 = 2, RewardGroupRate_2 = 5 },
            ],
            RewardItemGroup = [new() { GroupID = 1, RewardID = 7 }, new() { GroupID = 2, RewardID = 9, RewardRate = 3 }, new() { GroupID = 2, RewardID = 8, RewardRate = 1 }],
        });

        Assert.That(MatchRewardTable.Instance.GetRewardIndex(step), Is.EqualTo(row));
        Assert.That(string.Join(' ', MatchRewardTable.Instance.GetAcquireReward(row)?.Select(gift => gift.RewardID) ?? []), Is.EqualTo(gifts));
    }
}
