/*
 * Plays challenges of rankers and matches of the promoter through client requests, and checks when
 * they are open, what they cost and what they pay. Challenge runs a whole ranker match, from start
 * to result, and can let something happen in between. For the promoter, a match against a
 * challenger has to be played first; StateOf then tells where his offer stands. Won fills the
 * record of a victory for both kinds.
 */
namespace Server.Tests;

/// <summary>Matches that the player chooses himself, or that somebody arranges for him.</summary>
public sealed class ChosenMatchTests
{
    /// <summary>
    /// Two fights use up the points of a day. The match that was left costs neither a point nor the
    /// right to fight that ranker.
    /// </summary>
    [Test]
    public void EachRankerCanBeChallengedOnceADay()
    {
        using var server = new TestServer();
        server.Begin();
        var group = server.Send(ZRServiceAddress.url_requestDivisionLeagueRanking).ToObject<List<DivisionRankingProfileData>>("RANKING_DATA")!;
        // Those listed before the player, turned round, so that others[0] is the one right ahead
        // of him. At least three are needed.
        var others = group.TakeWhile(one => one.MEMBER_IDX != server.Member).Reverse().ToList();

        Assert.That(server.StartMatch(ZRServiceAddress.url_requestRankerMatchStart, ("NPC_MEMBER_IDX", others[0].MEMBER_IDX)), Is.True);
        server.Send("Game/requestGameData");
        Assert.That(Challenge(server, others[0].MEMBER_IDX), Is.Zero, "the first match that was left never happened");
        // He still has a point here, as the next challenge shows, so it is the repetition that is
        // refused.
        Assert.That(Challenge(server, others[0].MEMBER_IDX), Is.EqualTo((int)ExceptionCodes.MATCH_ALREADY_FIGHT_USER));
        Assert.That(Challenge(server, others[1].MEMBER_IDX), Is.Zero);
        Assert.That(Challenge(server, others[2].MEMBER_IDX), Is.EqualTo((int)ExceptionCodes.MATCH_NOT_ENOUGH_RANKER_POINT));
        server.Now += TimeSpan.FromDays(1);
        Assert.That(Challenge(server, others[0].MEMBER_IDX), Is.Zero);
    }

    /// <summary>
    /// Five are bought. On the first day he uses all of the day and one more, which leaves 4; on
    /// the second again, which leaves 3. On the third he uses none, and the unused ones of the day
    /// are not added: it stays at 3.
    /// </summary>
    [Test]
    public void BoughtChallengesComeOnTopOfThoseOfTheNextDay()
    {
        using var server = new TestServer();
        server.Begin();
        server.Send("Game/requestGameData");
        var ofDay = server.Account.Holds(RewardTypes.REWARD_RANKER_MATCH_POINT);
        RankerMatches.Charge(server.Account, 3);
        RankerMatches.Charge(server.Account, 2);
        foreach (var (used, left) in new[] { (ofDay + 1, 4), (ofDay + 1, 3), (0, 3) })
        {
            server.Account.Pay(RewardTypes.REWARD_RANKER_MATCH_POINT, used);
            server.Now += TimeSpan.FromDays(1);
            server.Send("Game/requestGameData");
            Assert.That(server.Account.Holds(RewardTypes.REWARD_RANKER_MATCH_POINT), Is.EqualTo(ofDay + left));
        }
    }

    /// <summary>The week has waited for a while, and ended: it has moved nobody.</summary>
    [Test]
    public void AChallengeThatOutlastsTheWeekIsGivenBack()
    {
        using var server = new TestServer();
        server.Begin();
        // Ten seconds before the end of the week: the 30 seconds of the fight in Challenge already
        // lead past it.
        server.Now = new(Calendar.At(SeasonKind.League, server.Account.Now).End.AddSeconds(-10), TimeSpan.Zero);
        server.Send("Game/requestGameData");
        var group = server.Send(ZRServiceAddress.url_requestDivisionLeagueRanking).ToObject<List<DivisionRankingProfileData>>("RANKING_DATA")!;
        var before = server.Account.Holds(RewardTypes.REWARD_RANKER_MATCH_POINT);
        // The waiting has to happen between start and result, with the match still open. The
        // result is accepted all the same, but the point comes back.
        Assert.That(Challenge(server, group.TakeWhile(one => one.MEMBER_IDX != server.Member).Last().MEMBER_IDX, meanwhile: () =>
        {
            server.Now += TimeSpan.FromMinutes(30);
            server.Send(ZRServiceAddress.url_requestSystemMessageList);
        }), Is.Zero);
        Assert.That(server.Account.Holds(RewardTypes.REWARD_RANKER_MATCH_POINT), Is.EqualTo(before));
    }

    [Test]
    public void ThePromoterRestsAfterAMatchAndThenLooksAgain()
    {
        using var server = new TestServer();
        server.Begin();
        server.Send("Game/requestGameData");
        Assert.That(StateOf(server), Is.EqualTo(MatchState.Search));
        // The promoter searches until a match against a challenger has been played; then his offer
        // is complete and can be started.
        server.Account.Did(Deed.PlayMatch, 1, (int)MatchType.CHALLENGER);

        // The record has to name the opponent whom the server picked, so he is asked for before
        // the start.
        var opponent = server.Send(ZRServiceAddress.PromoterMatch.RequestEnemyInfo).ToObject<MatchUserProfile>("PICKED_NPC_DATA")!;
        Assert.That(server.StartMatch(ZRServiceAddress.PromoterMatch.RequestGameStart), Is.True);
        var gold = server.Account.Holds(RewardTypes.REWARD_GOLD);
        Assert.That(Result(server.Send(ZRServiceAddress.PromoterMatch.RequestGameResult, ("MATCH_ANALYTICS", Won(new PromotoMatchAnalytics { EnemyMemberIdx = opponent.MemberIdx })))), Is.Zero);
        Assert.That(server.Account.Holds(RewardTypes.REWARD_GOLD) - gold, Is.EqualTo(TestTables.GoalGold), "the purse");
        Assert.That(StateOf(server), Is.EqualTo(MatchState.Wait));
        Assert.That(server.StartMatch(ZRServiceAddress.PromoterMatch.RequestGameStart), Is.False);
        // Half an hour of rest is over after 31 minutes.
        server.Now += TimeSpan.FromMinutes(31);
        Assert.That(StateOf(server), Is.EqualTo(MatchState.Search));
    }

    /// <summary>
    /// An offer that nobody takes ends like one that was fought: the promoter rests, and no match
    /// can start.
    /// </summary>
    [Test]
    public void AMatchOfThePromoterWaitsOnlyForSoLong()
    {
        using var server = new TestServer();
        server.Begin();
        server.Send("Game/requestGameData");
        server.Account.Did(Deed.PlayMatch, 1, (int)MatchType.CHALLENGER);
        Assert.That(StateOf(server), Is.EqualTo(MatchState.Complete));

        // Adds what is left until the limit and one second more, so the clock stands just behind
        // it.
        server.Now += server.Account.Get<PromoterMatchInfo>().MatchLimitTime - server.Account.Now + TimeSpan.FromSeconds(1);
        Assert.That(StateOf(server), Is.EqualTo(MatchState.Wait));
        Assert.That(server.StartMatch(ZRServiceAddress.PromoterMatch.RequestGameStart), Is.False);
    }

    /// <summary>
    /// The victory is reported, but its result never comes. When he asks for the game data again,
    /// the purse that the result would have paid is in a letter.
    /// </summary>
    [Test]
    public void ThePurseOfAPlayerWhoLeftAfterHisVictoryComesByLetter()
    {
        using var server = new TestServer();
        server.Begin();
        server.Send("Game/requestGameData");
        server.Account.Did(Deed.PlayMatch, 1, (int)MatchType.CHALLENGER);
        Assert.That(server.StartMatch(ZRServiceAddress.PromoterMatch.RequestGameStart), Is.True);
        server.Send(ZRServiceAddress.url_requestAdWinSave);
        server.Send("Game/requestGameData");
        Assert.That(server.GiftsOf("Mail_Promoter"), Is.EqualTo(new[] { TestTables.GoalGold }));
    }

    /// <summary>Some matches are for a sponsor. Whoever has none of his pays to get in.</summary>
    [TestCase(0, ExpectedResult = 30)]
    [TestCase(2, ExpectedResult = 30, Description = "too new to him")]
    [TestCase(3, ExpectedResult = 0)]
    public long StrangersToItsSponsorPayForAMatchOfThePromoter(int level)
    {
        const int Sponsor = 50001;
        using var server = new TestServer();
        server.Begin();
        server.Send("Game/requestGameData");
        server.Account.Did(Deed.PlayMatch, 1, (int)MatchType.CHALLENGER);
        server.Account.Change<PlayerVip>().Set(Sponsor, level, 0, 0);
        // Knowing the sponsor is not enough for the test: the leading boxer also has to carry him.
        server.Account.Change<Boxers>().Main!.equip_vipid = Sponsor;
        // This is the row of the offer that he has right now. It asks for level 3 with the
        // sponsor, so levels 0 and 2 pay the 30 gold and level 3 pays nothing.
        var row = PromoterMatchTable.Instance.GetPromoterMatchData(server.Account.Get<PromoterMatchInfo>().MatchId)!;
        (row.EntryTerms_Type, row.EntryTerms_Value, row.PassFee_Kind, row.PassFee_Value) = (Sponsor, 3, RewardTypes.REWARD_GOLD, 30);

        var gold = server.Account.Holds(RewardTypes.REWARD_GOLD);
        var isIn = server.StartMatch(ZRServiceAddress.PromoterMatch.RequestGameStart);
        // The row belongs to a shared table. The terms are lifted before the check, because a
        // failed check would leave them to other tests.
        row.EntryTerms_Type = 0;
        Assert.That(isIn, Is.True);
        return gold - server.Account.Holds(RewardTypes.REWARD_GOLD);
    }

    static MatchState StateOf(TestPlayer player) => player.Send(ZRServiceAddress.PromoterMatch.RequestMatchInfo).ToObject<PromoterMatchInfo>("PROMOTERMATCH_INFO")!.State;

    /// <summary>Fights a ranker, and answers what refused it.</summary>
    static int Challenge(TestServer server, long ranker, Action? meanwhile = null)
    {
        // A refused start ends it here: the clock stands still, and meanwhile is not called.
        if (Result(server.Send(ZRServiceAddress.url_requestRankerMatchStart, ("NPC_MEMBER_IDX", ranker))) is not 0 and var refused)
            return refused;
        // As long as the PlayedRoundTime that Won writes into the record.
        server.Now += TimeSpan.FromSeconds(30);
        meanwhile?.Invoke();
        return Result(server.Send(ZRServiceAddress.url_requestRankerMatchResult, ("MATCH_ANALYTICS", Won(new RankerMatchAnalytics { EnemyMemberIdx = ranker }))));
    }

    /// <summary>
    /// A knockout in the first round after 30 seconds. It fills the record that it was given and
    /// returns it with its own type, so it can stand right inside a request.
    /// </summary>
    static T Won<T>(T record) where T : MatchAnalytics
    {
        (record.Winner, record.CurrentRoundCount, record.PlayedRoundTime) = (eWinnerType.PLAYER, 1, 30);
        (record.PlayerCurrentHP, record.PlayerMaxHP, record.EnemyMaxHP) = (100, 100, 100);
        (record.PlayerAnalytics, record.EnemyAnalytics) = (new() { successfulAttacksCount = 9 }, new() { isKoDown = true });
        return record;
    }

    static int Result(JsonData answer) => (int)answer["RESULT"]!;
}
