namespace Server.Tests;

public sealed class GloryTests
{
    [Test]
    public void TheFirstChampionIsNamedAndEverybodyCelebratesOnce()
    {
        using var server = new TestServer();
        server.Begin();
        server.Send("Game/requestGameData");
        Assert.That(Held(server), Is.Empty, "no week is over");
        server.Account.Did(Deed.GainStarPoints, 1_000_000);

        server.Now += TimeSpan.FromDays(7);
        server.Login();
        Assert.That(Held(server).Select(record => (record.ID, record.member_idx)), Is.EqualTo(new[] { (1, server.Member) }));
        var won = server.Send("Game/requestGameData").ToObject<Dictionary<long, TotalWinCnt>>("TOP_RECORD_INFO")!;
        Assert.That((won[server.Member].div_win_cnt, won.Values.Sum(one => one.knock_win_cnt), won.Values.Sum(one => one.mleague_win_cnt)), Is.EqualTo((1, 1, 1)));
        var gold = server.Account.Get<ProfileData>().Gold;
        Assert.That(Take(server, 1), Is.EqualTo(ExceptionCodes.SUCCESS));
        Assert.That(server.Account.Get<ProfileData>().Gold, Is.GreaterThan(gold), "the gift is there at once");
        Assert.That(Take(server, 1), Is.EqualTo(ExceptionCodes.ACHIEVEMENT_NOT_NOW));
        Assert.That(Take(server, 2), Is.EqualTo(ExceptionCodes.ACHIEVEMENT_NOT_NOW));

        server.Now += TimeSpan.FromDays(7);
        server.Login();
        Assert.That(Held(server), Has.Count.EqualTo(1), "somebody else was better, and the record stays");
        Assert.That(Held(server)[0].member_idx, Is.EqualTo(server.Member));
    }

    static List<GlobalAchievementInfo> Held(TestServer server) => server.Send("GlobalAchievement/RequestGlobalGlory").ToObject<List<GlobalAchievementInfo>>("GLORY_LIST")!;

    static ExceptionCodes Take(TestServer server, int id) =>
        (ExceptionCodes)(int)server.Send("GlobalAchievement/RequestGlobalAchievementRewardGet", ("GLORY_ID", 1), ("ACHIEVEMENT_ID", id))["RESULT"]!;
}
