namespace Server.Tests;

public sealed class LeagueTests
{
    [Test]
    public void AWinBringsStarPointsAndALossCostsSome()
    {
        using var server = new TestServer();
        server.Begin();
        var first = Search(server);
        Assert.That(Start(server, first.MemberIdx), Is.True);
        var won = End(server, first.MemberIdx, eWinnerType.PLAYER);
        Assert.That(Points(won), Is.EqualTo(first.AcquirableLeaderScore));
        Assert.That((int)End(server, first.MemberIdx, eWinnerType.PLAYER)["RESULT"]!, Is.Not.Zero, "the match is over");

        var second = Search(server);
        Assert.That(second.MemberIdx, Is.Not.EqualTo(first.MemberIdx));
        Assert.That(Start(server, first.MemberIdx), Is.False, "somebody else was found");
        Start(server, second.MemberIdx);
        var lost = End(server, second.MemberIdx, eWinnerType.ENEMY);
        Assert.That(Points(lost), Is.Negative);
        Assert.That((long)lost["USER_DATA"]!["Score"], Is.EqualTo(Points(won) + Points(lost)));
    }

    [Test]
    public void TheRoadGivesEachGiftOnceToWhoeverCameThatFar()
    {
        using var server = new TestServer();
        server.Begin();
        Assert.That(Take(server), Is.Not.Zero, "the player has no star points yet");

        for (long points = 0; points < TestTables.RoadPoints;)
        {
            server.Now += TimeSpan.FromHours(1);
            points = (long)Fight(server, eWinnerType.PLAYER)["USER_DATA"]!["Score"];
        }

        Assert.That(Take(server), Is.Zero);
        Assert.That(Take(server), Is.Not.Zero, "it was taken");

        static int Take(TestPlayer player) => (int)player.Send("StarpointRoad/RequestStarPointRoadGetReward", ("SPOT_ID", 1), ("REWARD_INFO_ID", TestTables.RoadGift))["RESULT"]!;
    }

    /// <summary>One fight against whom the search finds.</summary>
    internal static JsonData Fight(TestServer server, eWinnerType winner)
    {
        var opponent = Search(server).MemberIdx;
        Start(server, opponent);
        return End(server, opponent, winner);
    }

    static int Points(JsonData answer) => (int)answer["CHANGED_DIVISION_SCORE"]!;

    static MatchUserProfile Search(TestPlayer player) => player.Send("ChallengerMatch/requestMatchPlayer").ToObject<MatchUserProfile>("PICKED_NPC_DATA")!;

    static bool Start(TestServer server, long opponent) => server.StartMatch("ChallengerMatch/requestGameStart", ("ENEMY_MEMBER_IDX", opponent));

    static JsonData End(TestPlayer player, long opponent, eWinnerType winner) => player.Send("ChallengerMatch/requestGameResult", ("MATCH_ANALYTICS", new ChallengerMatchAnalytics
    {
        EnemyMemberIdx = opponent, Winner = winner, CurrentRoundCount = 1, PlayedRoundTime = 30,
        PlayerCurrentHP = 100, PlayerMaxHP = 100, EnemyMaxHP = 100, PlayerAnalytics = new(), EnemyAnalytics = new() { isKoDown = winner == eWinnerType.PLAYER },
    }));
}
