using Game.Match.Waiting;

namespace Game.Tests.Net;

/// <summary>Who may fight whom, and what can still be done about matches that were.</summary>
public sealed class LeagueRuleTests : ClientTests
{
    static readonly DateTime _past = DateTime.MinValue.AddYears(2000);

    [SetUp]
    public void Start()
    {
        (ConstantTable.Items[ConstantsType.RankerMatchUpRange], ConstantTable.Items[ConstantsType.RankerMatchDownRange]) = (10, 20);
        (ConstantTable.Items[ConstantsType.LogoutCheckMins], ConstantTable.Items[ConstantsType.SocialMatchTerm]) = (10, 60);
        (ConstantTable.Items[ConstantsType.FriendFriendlyMatch_Replay_RecordDuration], ConstantTable.Items[ConstantsType.OpponentStatCompareRate]) = (3600, 2);
    }

    [TestCase(5, 18, 1, 18)]
    [TestCase(12, 40, 2, 32)]
    public void NeighboursCanBeChallenged(int rank, int count, int best, int last) =>
        Assert.That(UIChampionRankingTab.RankerMatchRange(rank, count), Is.EqualTo((best, last)));

    [TestCase(3, 0, "Popup_RankerMatchLocked_LoginMember_Desc")]
    [TestCase(11, 0, null)]
    [TestCase(11, 5, "Popup_RankerMatchLocked_NowProtected_Desc")]
    public void NobodyIsChallengedWhoIsHereHimself(int awayMinutes, int shieldMinutes, string? obstacle) => Assert.That(UIChampionRankingTab.GetRankerMatchObstacle(new()
    {
        LastSessionUpdateTime = CommonUtil.UTCNow.AddMinutes(-awayMinutes), ExpireSuperProtect = shieldMinutes > 0 ? CommonUtil.UTCNow.AddMinutes(shieldMinutes) : _past,
    }), Is.EqualTo(obstacle));

    [TestCase(eFriendlyMatchType.GAME_FRIEND_MATCH, 3598, true)]
    [TestCase(eFriendlyMatchType.GAME_FRIEND_MATCH, 3599.5, false)]
    [TestCase(eFriendlyMatchType.NONE, 1, false)]
    public void AFriendsMatchIsWatchedWhileItsRecordLasts(eFriendlyMatchType type, double age, bool isThere) =>
        Assert.That(FriendlyMatchManager.IsValidReplayButton(type, CommonUtil.UTCNow.AddSeconds(-age)), Is.EqualTo(isThere));

    [TestCase(3599, false)]
    [TestCase(3600, true)]
    public void FriendsRestBetweenMatchesForCoins(int seconds, bool canMatch) =>
        Assert.That(SocialMatchService.CanMatching(new() { LastSocialMatchDate = CommonUtil.UTCNow.AddSeconds(-seconds) }), Is.EqualTo(canMatch));

    [TestCase(347, 115, eAdvanceRatio.Soar, eAdvanceRatio.Slump)]
    [TestCase(347, 118, eAdvanceRatio.Climb, eAdvanceRatio.Sink)]
    [TestCase(118, 118, eAdvanceRatio.Equal, eAdvanceRatio.Equal)]
    public void WhoIsFarAheadHasTwoArrows(long own, long other, eAdvanceRatio ours, eAdvanceRatio theirs) =>
        Assert.That((UIOpponentStatListItem.GetDeclineRatio(own, other), UIOpponentStatListItem.GetDeclineRatio(other, own)), Is.EqualTo((ours, theirs)));

    [TestCase(50, 1)]
    [TestCase(299, 1)]
    [TestCase(300, 2)]
    [TestCase(9999, 3)]
    public void ThePlayerStandsAtTheLastSpotThatHeReached(long starPoints, int spot)
    {
        StarpointRoadTable.Instance.Fill(new()
        {
            StarPointSpotDataList = [new() { SpotID = 1, SpotStarpoint = 100 }, new() { SpotID = 2, SpotStarpoint = 300 }, new() { SpotID = 3, SpotStarpoint = 700 }],
        });
        Assert.That(StarpointRoadTable.Instance.GetCurrentMyStarpointRoadSpotData(starPoints)?.SpotID, Is.EqualTo(spot));
    }

    [Test]
    public void ASeriesTakesAnotherBoxerForEachMatch()
    {
        TierTable.Instance.Fill(new() { LeagueUpMatchInfoList = [new() { Tier = 6, MatchCnt = 3, RequiredWinCnt = 2 }] });
        var series = LeagueUpManager.Instance;
        series.Init(new());
        series.Reset_LeagueUpInfo(new() { tier = 6, expire_date = CommonUtil.UTCNow.AddDays(1) });
        series.Send_LeagueUpMatchUserData(_ => { });
        Answer("""
            {"RESULT":0,"MATCH_DATA_LIST":[{"MemberIdx":501,"PRESET_DATA":{"Character_id":1001}},{"MemberIdx":502,"PRESET_DATA":{"Character_id":1001}},
             {"MemberIdx":503,"PRESET_DATA":{"Character_id":1001}}]}
            """);

        series.Choose(1, 1001);
        series.Choose(2, 1001);
        Assert.That((series.BoxerOf(1), series.BoxerOf(2), series.FindOpenRound()), Is.EqualTo((LeagueUpManager.NotChosen, 1001, 1)));
        series.Choose(1, 1031);
        series.Choose(3, 1032);
        Assert.That(series.FindOpenRound(), Is.Zero, "the series can begin");

        // A refused start is no match.
        foreach (var code in new[] { 7, 0 })
        {
            series.Send_LeagueUpMatchStart(_ => { });
            Assert.That(((int)_client.server.last.Body["ROUND"], (long)_client.server.last.Body["ENEMY_MEMBER_IDX"]), Is.EqualTo((1, 501L)));
            Answer($$"""{"RESULT":{{code}}}""");
        }

        // The first is lost. During the second the screen says so.
        series.Send_LeagueUpMatchResult((_, _, _) => { });
        Answer("""{"RESULT":0,"PLAY_ABLE":true}""");
        series.Send_LeagueUpMatchStart(_ => { });
        Answer("""{"RESULT":0}""");
        Assert.That((series.CUR_ROUND, series.PLAYER_WIN_COUNT, series.ENEMY_WIN_COUNT), Is.EqualTo((2, 0, 1)));
    }

    void Answer(string json)
    {
        _client.server.last.Answer(json);
        _client.Run();
    }
}
