namespace Server.Tests;

public sealed class DivisionTests
{
    [Test]
    public void EachWeekPaysOnceForThePlaceInTheGroup()
    {
        using var server = new TestServer();
        server.Begin();
        var data = server.Send("Game/requestGameData");
        Assert.That(data.ToObject<List<DivisionRankingProfileData>>("DIVISION_RANKING")!.Select(row => row.MEMBER_IDX), Does.Contain(server.Member));
        Assert.That(server.Send("DivisionLeague/RequestPrevReward").ContainsKey("PREV_REWARD"), Is.False, "the first week still runs");

        server.Now += TimeSpan.FromDays(7);
        server.Login();
        var end = server.Send("DivisionLeague/RequestPrevReward");
        Assert.That(end.ToObject<List<RewardItem>>("PREV_REWARD")![0].VALUE, Is.GreaterThan(0));
        Assert.That(server.Send("DivisionLeague/RequestPrevReward").ContainsKey("PREV_REWARD"), Is.False, "it was paid");
    }
}
