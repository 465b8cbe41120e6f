/*
 * Takes a second-tier player through the league and its side matches where they cost gold, break
 * off or are refused. Stand comes first in these scenarios, apart from RiseByThree: it fills the
 * shared tables with known prices and gives him star points, gold and stamina. Requests whose
 * answers matter go through Ask, Play, Found or Leave, while Try writes down only the result code.
 * Preparations go through Change, which begins the notes anew, so they aren't mistaken for what a
 * request did. The clock, the accounts and the tables carry over from step to step, so within a
 * scenario the order of the calls is part of what is tested.
 */
namespace Server.Tests;

/// <summary>The league and the matches beside it for players who are further on: who pays, leaves, loses, is visited or refused.</summary>
public sealed partial class MatchAnswerTests
{
    /// <summary>Each kind of match costs another number of them.</summary>
    static readonly ConstantsType[] _conditionPoints =
        [ConstantsType.ChallengeMatchRequireAp, ConstantsType.RankerMatchRequireAp, ConstantsType.RevengeMatchRequireAp, ConstantsType.SocialMatchRequireAp];

    /// <summary>She is as good as he is and plays here, so the search brings her first, once a day. She is rich and hears what he took.</summary>
    void PaySearches()
    {
        var berta = Meet("Berta", starPoints: 1540, gold: 200_000);
        // Comes after Meet because Stand ends in Change: the notes begin anew there, and Berta's
        // making isn't told. With 1500 star points he falls under the cost row that begins at
        // 1000, so a search is priced at 35 of his 100 gold.
        Stand(starPoints: 1500, gold: 100);
        WearTwoPairs();
        var first = Found("ChallengerMatch/requestMatchPlayer");
        // Start and result are sent by hand instead of through Play, since only these three parts
        // of the first answer are to be written down.
        _notes.Hear("how she boxes", Ask("ChallengerMatch/requestGameStart", ("ENEMY_MEMBER_IDX", first)), "ENEMY_USER_DATA", "GAME_PLAY_DATA", "ENEMY_LOG_DATA");
        // As long as Won says that the round took, so the clock agrees with the record. Play does
        // this by itself.
        _server.Now += TimeSpan.FromSeconds(30);
        Ask("ChallengerMatch/requestGameResult", ("MATCH_ANALYTICS", ReplayTests.Filmed(Won(new ChallengerMatchAnalytics { EnemyMemberIdx = first }))));
        TellLogOf(berta);
        Ask("ChallengerMatch/requestMatchPlayer");
        var wanted = _server.Account.Get<LeagueSearch>().Named[2];
        // Asks by number for the third of those whom the search has named, and shows advertisement
        // 71, which Stand enters for the place LeagueSearch.
        Ask("ChallengerMatch/requestMatchPlayer", ("SEARCH_MEMBER_IDX", wanted), ("AD_ID", 71));
        // Lost lays him on the floor in round 1. Blank analytics and round 3 replace that here,
        // which leaves a defeat in which he was never knocked down. EnemyMemberIdx stays as it was
        // given.
        var givenUp = Lost(new ChallengerMatchAnalytics { EnemyMemberIdx = wanted });
        (givenUp.PlayerAnalytics, givenUp.CurrentRoundCount) = (new(), 3);
        Play("ChallengerMatch", "requestGameStart", "requestGameResult", givenUp, ("ENEMY_MEMBER_IDX", wanted));
        // The exact price of a search for him. Two lines on he has 34, one less than the price, so
        // both sides of the limit are told. Found needs an opponent in that second answer as well
        // and would fail on a bare refusal.
        Change(account => account.Change<ProfileData>().Gold = 35);
        Ask("ChallengerMatch/requestMatchPlayer");
        Change(account => account.Change<ProfileData>().Gold = 34);
        var last = Found("ChallengerMatch/requestMatchPlayer");
        // A defeat over the whole distance: Boxed puts his 45 hits in place of the knockdown,
        // against the 9 that Lost gives the opponent. Play moves the clock by these 180 seconds
        // and not by the usual 30.
        var onPoints = Lost(new ChallengerMatchAnalytics { EnemyMemberIdx = last });
        (onPoints.PlayerAnalytics, onPoints.CurrentRoundCount, onPoints.PlayedRoundTime) = (Boxed(), 3, 180);
        Play("ChallengerMatch", "requestGameStart", "requestGameResult", onPoints, ("ENEMY_MEMBER_IDX", last));
    }

    /// <summary>The first match of a day that was left never happened. Later ones count as he had told of them: won or lost.</summary>
    void LeaveMatches()
    {
        Stand(starPoints: 1500, gold: 1000);
        // Left three times on the same day: untold, told, untold. The first pass is the one that
        // doesn't count, so both ways of leaving need a pass after it.
        foreach (var isTold in new[] { false, true, false })
        {
            var opponent = Found("ChallengerMatch/requestMatchPlayer");
            Leave("ChallengerMatch/requestGameStart", isTold, ("ENEMY_MEMBER_IDX", opponent));
        }
        // Minus one is the ranker just ahead of him, one in the line below the ranker just behind.
        // The first victory is told before he leaves, the second match is left in silence.
        Leave("RankerMatch/requestRankerMatchGameStart", isTold: true, ("NPC_MEMBER_IDX", Ranker(-1)));
        Leave("RankerMatch/requestRankerMatchGameStart", isTold: false, ("NPC_MEMBER_IDX", Ranker(1)));
        _notes.Read("boxes", _server.Account.Get<PlayerTimeBox>());
    }

    /// <summary>It is for a sponsor whom he hasn't. First he loses, then he leaves with a victory that he had told.</summary>
    void MeetThePromoter()
    {
        Stand(starPoints: 1500, gold: 1000);
        // Each row gets the same terms, so it doesn't matter which one the new match draws: a fee
        // of 30 gold and two matches to be ready.
        foreach (var row in PromoterMatchTable.Items.Values)
            (row.EntryTerms_Type, row.EntryTerms_Value, row.PassFee_Kind, row.PassFee_Value, row.ReadyMatch_Count) = (50001, 3, RewardTypes.REWARD_GOLD, 30, 2);
        // Drops the match he already has, which was made before the rows were changed. The request
        // for the game data that follows is where a new one can arise, and the note then tells of
        // it.
        _server.Change(account => account.Change<PromoterMatchInfo>().State = MatchState.None);
        _server.Send("Game/requestGameData");
        _notes.Note("a new match");
        // Both passes ask the same questions, and only the end differs. The day that passes after
        // each lets the second begin with a new match and outlasts the hour that advertisement 72
        // has to rest.
        foreach (var isLost in new[] { true, false })
        {
            // An arcade match and one league match come before the start that is tried too early,
            // and a second league match before the bonus. With two matches needed, the codes show
            // which kinds the promoter counts.
            Watch(MatchType.ARCADE);
            Watch(MatchType.CHALLENGER);
            Try("too early", ZRServiceAddress.PromoterMatch.RequestGameStart);
            Try("nothing to raise", ZRServiceAddress.PromoterMatch.RequestAdBonus, ("AD_ID", 72));
            Watch(MatchType.CHALLENGER);
            Try("raised", ZRServiceAddress.PromoterMatch.RequestAdBonus, ("AD_ID", 72));
            // One minute is far less than the 3600 seconds that Stand sets between two showings,
            // so the second try falls within the rest of the advertisement.
            _server.Now += TimeSpan.FromMinutes(1);
            Try("raised again", ZRServiceAddress.PromoterMatch.RequestAdBonus, ("AD_ID", 72));
            var opponent = Found("PromoterMatch/RequestPromoterMatchEnemyInfo");
            if (isLost)
                Play("PromoterMatch", "RequestGameStart", "RequestGameResult", Lost(new PromotoMatchAnalytics { EnemyMemberIdx = opponent }));
            else
                Leave(ZRServiceAddress.PromoterMatch.RequestGameStart, isTold: true);
            Pass(days: 1);
        }
    }

    /// <summary>Two of three matches lead on. He wins one, loses one in its last half hour, and leaves the third with a victory that he had told.</summary>
    void RiseByThree()
    {
        // The row is changed before the series opens, so that the series runs by three matches
        // with two wins needed.
        var row = TierTable.Instance.GetLeagueUpData(1)!;
        (row.MatchCnt, row.RequiredWinCnt) = (3, 2);
        Change(account =>
        {
            // Each match is fought by another boxer, Face and the two numbers after it, so he must
            // own all three before the first start.
            new[] { Second, Third }.ToList().ForEach(boxer => account.AddBoxer(boxer, account.Now));
            account.Change<ProfileData>().Score = row.EventScore;
            LeagueUps.Open(account);
        });
        for (var match = 0; match < 3; match++)
        {
            // The list is asked for again before each match, and its place is the number of the
            // match: match 0 takes the first opponent and is sent as round 1.
            var opponent = Ask("DivisionLeague/RequestLeagueUpMatchUserData").ToObject<List<MatchUserProfile>>("MATCH_DATA_LIST")![match].MemberIdx;
            (string, object)[] body = [("ROUND", match + 1), ("CHARACTER_ID", TestTables.Face + match), ("ENEMY_MEMBER_IDX", opponent)];
            if (match < 2)
                Play("DivisionLeague", "RequestLeagueUpMatchStart", "RequestLeagueUpMatchResult",
                    match == 0 ? Won(new ChallengerMatchAnalytics()) : Lost(new ChallengerMatchAnalytics()), body);
            else
                Leave("DivisionLeague/RequestLeagueUpMatchStart", isTold: true, body);
            // After the first win the clock jumps to 30 minutes before the end of the series. The
            // second match takes 30 seconds and the third is left after another 30, so both still
            // fall inside it.
            if (match == 0)
                _server.Now = new(_server.Account.Get<LeagueUpSeries>().Ends.AddMinutes(-30), TimeSpan.Zero);
        }
    }

    /// <summary>Nobody has a ring for their bouts here, so they go by the punches of both. He has little gold for three of them.</summary>
    void HaveVisitors()
    {
        Stand(starPoints: 1500, gold: 1000);
        var first = Found("ChallengerMatch/requestMatchPlayer");
        Play("ChallengerMatch", "requestGameStart", "requestGameResult", Won(new ChallengerMatchAnalytics { EnemyMemberIdx = first }), ("ENEMY_MEMBER_IDX", first));
        // Set only after the match is won and paid, since its reward would otherwise blur how much
        // there is to take.
        Change(account => account.Change<ProfileData>().Gold = 120);
        // Two single days instead of one step of two, so that what happened to him is told after
        // each night.
        for (var night = 0; night < 2; night++)
            Pass(days: 1);
    }

    /// <summary>Whatever he may not do, or no more today. Each number is asked beside its limit.</summary>
    void AskForTooMuch()
    {
        // 300 star points fall under the cost row that begins at 0, so a search is priced at 20
        // here and not at 35. RefuseInTheLeague relies on that.
        Stand(starPoints: 300, gold: 1000);
        (ConstantTable.Items[ConstantsType.RankerMatchUpRange], ConstantTable.Items[ConstantsType.RankerMatchDownRange]) = (2, 1);
        (ConstantTable.Items[ConstantsType.LogoutCheckMins], ConstantTable.Items[ConstantsType.SocialMatchTerm]) = (10, 60);
        var berta = Meet("Berta", starPoints: 300, gold: 0);
        // Her request marks when she was last here. RefuseRankers counts its 9 and 10 minutes from
        // it and therefore has to run first, before anything else moves the clock.
        berta.Send("Game/requestGameData");
        _notes.Begin();
        RefuseRankers(berta);
        RefuseInTheLeague();
        RefuseRevenges(berta);
        RefuseFriends(berta);
        RefuseReports();
        RefuseGiftsOfTheRoad();
        // Finds an opponent in the old week. The match against him is then tried seven days later,
        // before any new search, to tell whether a find outlives its week.
        Try("the last search of the week", "ChallengerMatch/requestMatchPlayer");
        _server.Now += TimeSpan.FromDays(7);
        Try("a match in the next one", "ChallengerMatch/requestGameStart", ("ENEMY_MEMBER_IDX", _server.Account.Get<LeagueSearch>().Found));
        Try("a search in the next one", "ChallengerMatch/requestMatchPlayer");
    }

    /// <summary>A player of the second tier, where searches and matches cost something.</summary>
    void Stand(int starPoints, int gold)
    {
        // Prices follow the order in _conditionPoints: 2 for a challenge, 3 for a ranker, 4 for a
        // revenge, 5 for a social match. As they all differ, a match that takes the price of
        // another kind shows in the notes.
        foreach (var (number, one) in _conditionPoints.Index())
            ConstantTable.Items[one] = number + 2;
        // Gives number 71 to LeagueSearch and 72 to PromoterBonus. The scenarios send these
        // numbers as AD_ID, so the order of the two names matters.
        foreach (var (number, place) in new[] { "LeagueSearch", "PromoterBonus" }.Index())
            AdTable.Items[71 + number] = new() { ID = 71 + number, Name = place, CooldownSecs = 3600, ParamReward = "2" };
        TierTable.Instance.TierList.ForEach(tier => (tier.TimeBoxID_1, tier.TimeBoxID_1_Rate) = (TestTables.Box, 1));
        StealTable.Items[1].PcStealableGold = 9000;
        // The key is the star points from which a row holds. 300 and 999 fall under this one and
        // cost 20, while 1000 and 1500 fall under the next and cost 35.
        MatchCostTable.Items[0] = new() { SearchCost = 20 };
        MatchCostTable.Items[1000] = new() { BeginningStarPoint = 1000, SearchCost = 35 };
        // Done last and through Change, so the notes start from exactly these amounts.
        Change(account => (account.Change<ProfileData>().Score, account.Change<ProfileData>().Gold, account.Change<ProfileData>().Stamina) = (starPoints, gold, 20));
    }

    /// <summary>Of gloves.</summary>
    void WearTwoPairs() => Change(account =>
    {
        // The second pair is a copy of the first by its id, so the bag must already hold gear. The
        // serial number 7001 ties it to the slot below, and both places must name the same one.
        var gear = account.Change<Bag>().Gear;
        gear.Add(new() { sn = 7001, id = gear[0].id });
        account.Change<Boxers>().GearSlots.Add(new() { Character_id = TestTables.Face, SlotIdx = (byte)GearSlotType.GLOVE_SLOT2, GloveSn = 7001 });
    });

    /// <summary>
    /// Makes another player with an account of her own. Begin has to come before Find, which looks
    /// for the member that it creates. She is changed through _server and not through Change, so
    /// the caller has to begin the notes anew afterwards, as Stand does or _notes.Begin.
    /// </summary>
    Guest Meet(string name, int starPoints, int gold)
    {
        var other = new Guest(_server);
        other.Begin(name);
        _server.Change(account =>
        {
            var profile = account.Home.Find(other.Member)!.Change<ProfileData>();
            (profile.Score, profile.Gold, profile.Level, profile.BreakTimeHpRecoveryCount, profile.BreakTimeRageCount) = (starPoints, gold, 12, 3, 2);
            account.Home.Find(other.Member)!.Change<PlayRecord>().Logs.AddRange([new() { Type = PlayLogType.FakeCount, Value = 5 }, new() { Type = PlayLogType.JabHitCount, Value = 40 }]);
        });
        return other;
    }

    /// <summary>What somebody else reads of the player's match, and what is left to him.</summary>
    void TellLogOf(Guest other)
    {
        // She asks in her own name, so this is the match as her log tells it. Her profile is read
        // straight from her account afterwards and shows the gold that is left.
        _notes.Hear($"{other.Member} reads", other.Send("RevengeMatch/requestMatchLog"), "MATCH_LOG_DATA");
        _notes.Read($"{other.Member} has", _server.Account.Home.Find(other.Member)!.Get<ProfileData>());
    }

    /// <summary>He closes the program in the middle of a match.</summary>
    /// <param name="isTold">It told of his victory before.</param>
    void Leave(string start, bool isTold, params (string, object)[] body)
    {
        // No result is ever sent. The match stays open for 30 seconds until the new login finds
        // it, and the game data asked after that says whether an opponent still waits and how his
        // losing streak stands.
        Ask(start, body);
        _server.Now += TimeSpan.FromSeconds(30);
        if (isTold)
            Ask(ZRServiceAddress.url_requestAdWinSave);
        _server.Login();
        _notes.Hear("left", _server.Send("Game/requestGameData"), "LEAGUE_OPPONENT_WAITS", "LOSING_STREAK");
    }

    /// <summary>Who stands so many places behind him.</summary>
    long Ranker(int places)
    {
        // Sent without a note, because the ranking is only a means here.
        var group = _server.Send("DivisionLeague/RequestDivisionRanking").ToObject<List<DivisionRankingProfileData>>("RANKING_DATA")!;
        // The list runs from the best down, so if he is at index 5, Ranker(-1) reads index 4,
        // ahead of him, and Ranker(1) reads index 6. The group must reach that far on both sides,
        // or the index throws.
        return group[group.FindIndex(one => one.MEMBER_IDX == _server.Member) + places].MEMBER_IDX;
    }

    /// <summary>The promoter sees him in a match.</summary>
    void Watch(MatchType kind)
    {
        // No match is played: the deed is reported straight to the account, which leaves out the
        // gold, the points and the log of a real one.
        _server.Change(account => account.Did(Deed.PlayMatch, 1, (int)kind));
        _notes.Note($"a match of {kind}");
    }

    void RefuseRankers(Guest berta)
    {
        const string Pick = "RankerMatch/requestPickPlayer";
        // With a range of 2 up and 1 down, -2 and 1 lie on the limits, -3 and 2 lie one place
        // beyond them, and 0 is he himself.
        foreach (var places in new[] { -3, -2, 0, 1, 2 })
            Try($"a ranker {places} places away", Pick, ("NPC_MEMBER_IDX", Ranker(places)));
        Try("a ranker of another group", Pick, ("NPC_MEMBER_IDX", 1234));
        // Widened so that Berta's place can't be what refuses her. From here on each try differs
        // from the one before in a single condition.
        ConstantTable.Items[ConstantsType.RankerMatchDownRange] = ConstantTable.Items[ConstantsType.RankerMatchUpRange] = 20;
        (string, object) her = ("NPC_MEMBER_IDX", berta.Member);
        _server.Now += TimeSpan.FromMinutes(9);
        Try("a ranker who was here 9 minutes ago", Pick, her);
        // Nine minutes and one make the 10 of LogoutCheckMins, so the two tries stand on either
        // side of that limit.
        _server.Now += TimeSpan.FromMinutes(1);
        Try("10 minutes ago", Pick, her);
        // A minute ahead, the shield still holds. With 0 it ends at this very moment, which tells
        // on which side the limit itself falls.
        Shield(berta, 1);
        Try("with a shield", Pick, her);
        Shield(berta, 0);
        Try("whose shield ends now", Pick, her);
        // The entries stay in the log, so the second try sees both. The challenge comes first,
        // since after a ranker match in the log its own effect could no longer be told apart.
        foreach (var mode in new[] { eModeType.CHALLENGE_MODE, eModeType.RANKER_MODE })
        {
            Change(account => account.Change<ChallengeLog>().Add(new() { MODE_TYPE = mode }, account.Home.Find(berta.Member)!.AsPerson(), account.Now));
            Try($"whom he met today in {mode}", Pick, her);
        }
        Change(account => account.Change<ProfileData>().RankerMatchPoint = 0);
        Try("no challenge left", Pick, her);
    }

    void RefuseInTheLeague()
    {
        // He has 300 star points, but the request names 1000, where the dearer row begins. The
        // search below names 999, the last number that costs the same as his own.
        Try("a search at the price of another tier", "ChallengerMatch/requestMatchPlayer", ("STAR_POINT_CURRENT", 1000));
        Try("nobody was found", "ChallengerMatch/requestGameStart", ("ENEMY_MEMBER_IDX", 0));
        Try("a search", "ChallengerMatch/requestMatchPlayer", ("STAR_POINT_CURRENT", 999));
        Try("somebody else than was found", "ChallengerMatch/requestGameStart", ("ENEMY_MEMBER_IDX", 1234));
        // Takes over the opponent of the search above, so that search has to succeed first.
        RefuseResults(_server.Account.Get<LeagueSearch>().Found);

        Try("no series runs", "DivisionLeague/RequestLeagueUpMatchUserData");
        Try("nothing to give up", ZRServiceAddress.url_requestLeagueUpGiveUp);
        Change(account =>
        {
            // One star point below the next tier, where the series is opened by hand without a
            // match before it.
            account.Change<ProfileData>().Score = TestTables.NextTier - 1;
            LeagueUps.Open(account);
        });
        var opponent = _server.Account.Get<LeagueUpSeries>().Opponents[0];
        // The first three cases each have one thing wrong: the round, the boxer or the opponent.
        // The right one comes last, because it begins a match that would stand in the way of the
        // others.
        foreach (var (what, round, boxer, other) in new[]
        {
            ("the second match of a series first", 2, TestTables.Face, opponent), ("a boxer of somebody else", 1, Second, opponent),
            ("another opponent", 1, TestTables.Face, 1234), ("the series", 1, TestTables.Face, opponent),
        })
            Try(what, "DivisionLeague/RequestLeagueUpMatchStart", ("ROUND", round), ("CHARACTER_ID", boxer), ("ENEMY_MEMBER_IDX", other));
    }

    void RefuseResults(long opponent)
    {
        Try("the opponent who was found", "ChallengerMatch/requestGameStart", ("ENEMY_MEMBER_IDX", opponent));
        _server.Now += TimeSpan.FromSeconds(30);
        // Each lie changes one thing in a victory that is otherwise sound. Won gives 80 of 100
        // health and an opponent on the floor, so 101 is one too many, and a knockdown of his own
        // leaves nobody standing. The true record follows the lies, to tell whether the match can
        // still be ended after them, and is then sent again.
        foreach (var (what, lie) in new (string, Action<ChallengerMatchAnalytics>)[]
        {
            ("with more health than he can have", record => record.PlayerCurrentHP = 101), ("with less than none", record => record.PlayerCurrentHP = -1),
            ("against more health than anybody can have", record => record.EnemyCurrentHP = 101), ("with both on the floor", record => record.PlayerAnalytics!.isKoDown = true),
            ("of nobody", record => record.Winner = (eWinnerType)9), ("of a loser who stands over his opponent", record => record.Winner = eWinnerType.ENEMY),
            ("in no round", record => record.CurrentRoundCount = 0), ("against somebody else", record => record.EnemyMemberIdx = People.NumberOf(1)), ("as it was", _ => { }), ("once more", _ => { }),
        })
        {
            // Made anew for each case, or one lie would linger in the next.
            var record = Won(new ChallengerMatchAnalytics { EnemyMemberIdx = opponent });
            lie(record);
            Try($"a victory {what}", "ChallengerMatch/requestGameResult", ("MATCH_ANALYTICS", record));
        }
    }

    void RefuseRevenges(Guest berta)
    {
        // One match in which he was attacked and one of the default type, which stands for his
        // own. Both have to be in the log before their MATCH_SN is of use.
        MatchLogItem challenge = new() { MATCH_TYPE = eMatchType.DEFEND_MATCH }, own = new();
        Change(account => new[] { challenge, own }.ToList().ForEach(match => account.Change<ChallengeLog>().Add(match, account.Home.Find(berta.Member)!.AsPerson(), account.Now)));
        Try("a revenge for his own match", "RevengeMatch/requestRevengePlayer", ("MATCH_SN", own.MATCH_SN));
        Shield(berta, 1);
        Revenge("of somebody with a shield");
        Shield(berta, 0);
        // A second lock besides the shield: the shield is on her profile, this one on the logged
        // match. The shield is ended first, so only the rest can refuse. One minute is still
        // ahead, none is just over.
        Rest(1);
        Revenge("of somebody who rests");
        Rest(0);
        Revenge("of somebody who has rested");
        // Marked by hand, since a revenge is only asked for here and never fought.
        Change(account => account.Change<ChallengeLog>().Find(challenge.MATCH_SN)!.IS_REVENGED = true);
        Revenge("for the second time");

        void Revenge(string what) => Try($"a revenge {what}", "RevengeMatch/requestRevengePlayer", ("MATCH_SN", challenge.MATCH_SN));

        void Rest(int minutes) => Change(account => account.Change<ChallengeLog>().Find(challenge.MATCH_SN)!.goldProtectDate = account.Now.AddMinutes(minutes));
    }

    void RefuseFriends(Guest berta)
    {
        (string, object) her = ("NPC_MEMBER_IDX", berta.Member), asked = ("SEARCH_MEMBER_IDX", berta.Member), ofClan = ("MATCH_TYPE", eFriendlyMatchType.GAME_CLAN_MATCH);
        // Both are asked before the two are friends and again afterwards, so the friendship is all
        // that differs.
        Try("a match with a stranger", "FriendlyMatch/requestMatchPlayer", asked);
        Try("for coins", "SocialMatch/requestMatchStart", her);
        _server.Befriend(berta);
        _notes.Begin();
        Try("with a friend", "FriendlyMatch/requestMatchPlayer", asked);
        // Friends already, but asked as a match within a clan, while neither has joined one.
        Try("who is in no clan", "FriendlyMatch/requestMatchPlayer", asked, ofClan);
        // Now he has a clan, so being without one can't be the reason when he names himself.
        ClanTests.Found(_server, "Two Corners");
        _notes.Begin();
        Try("with himself", "FriendlyMatch/requestMatchPlayer", ("SEARCH_MEMBER_IDX", _server.Member), ofClan);
        // Two a day, while the term between two is 60 minutes. The tries come at 0, 59, 60 and 120
        // minutes: the second falls under the term, and the last has waited long enough, so only
        // the limit is left to refuse it.
        ConstantTable.Items[ConstantsType.SocialMatchLimit] = 2;
        Try("for coins", "SocialMatch/requestMatchStart", her);
        _server.Now += TimeSpan.FromMinutes(59);
        Try("59 minutes later", "SocialMatch/requestMatchStart", her);
        _server.Now += TimeSpan.FromMinutes(1);
        Try("60 minutes later", "SocialMatch/requestMatchStart", her);
        _server.Now += TimeSpan.FromHours(1);
        Try("the third of a day", "SocialMatch/requestMatchStart", her);
    }

    void RefuseReports()
    {
        // Four matches against four different people, enough to report several on one day.
        Change(account => Enumerable.Range(1, 4).ToList().ForEach(number => account.Change<ChallengeLog>().Add(new(), account.People.At(People.NumberOf(number)), account.Now)));
        var matches = _server.Account.Get<ChallengeLog>().Matches.Take(4).ToList();
        Report("somebody else", matches[0], 1234);
        // The first match stands in front once more, so the order is first, first, second, third,
        // fourth: one repeated report, then new ones that count towards a limit.
        foreach (var match in matches.Prepend(matches[0]))
            Report("a match", match, match.TARGET_MEMBER_IDX);
        Try("a film of none", ZRServiceAddress.url_requestReplayData, ("MATCH_ID", matches[0].MATCH_SN));
        // The number of a match in his own log, but asked as if it belonged to member 2.
        Try("a match of somebody else", ZRServiceAddress.url_getMatchLog, ("MATCH_SN", matches[0].MATCH_SN), ("TARGET_MEMBER_IDX", 2));

        void Report(string what, MatchLogItem match, long member) => Try($"{what} reported", ZRServiceAddress.url_reportCrackUser, ("MATCH_ID", match.MATCH_SN), ("ENEMY_MEMBER_IDX", member));
    }

    /// <summary>What comes once goes by his best star points, and what comes again by those that he has.</summary>
    void RefuseGiftsOfTheRoad()
    {
        // A third kind of gift beside the first and the weekly one. It has to be in the table
        // before the first Fetch asks for it.
        StarpointRoadTable.Instance.RewardInfoData[TestTables.WeeklyGift + 100] = new() { Rewardkind = (int)SpotGroupItemType.EventReward, RewardPackageID = TestTables.Small };
        // 49 and 50 lie on either side of what the gifts ask for. First both numbers are short,
        // then only the present one, then neither, and the same again shows what can be taken
        // twice.
        Fetch(best: 49, now: 49);
        Fetch(best: 50, now: 49);
        Fetch(best: 50, now: 50);
        Fetch(best: 50, now: 50);
        // Two weeks go by, and the login with its game data lets the new week reach him before the
        // same gifts are asked for once more.
        _server.Now += TimeSpan.FromDays(14);
        _server.Login();
        _server.Send("Game/requestGameData");
        _notes.Begin();
        Fetch(best: 50, now: 50);

        void Fetch(int best, int now)
        {
            // The whole log is replaced by one entry, so his best is exactly this number and
            // nothing from earlier calls can raise it.
            Change(account => (account.Change<ProfileData>().Score, account.Change<PlayRecord>().Logs) = (now, [new() { Type = PlayLogType.MaxThropyValue, Value = best }]));
            foreach (var (what, gift) in new[] { ("first", TestTables.RoadGift), ("weekly", TestTables.WeeklyGift), ("event's", TestTables.WeeklyGift + 100), ("missing", 1234) })
                Try($"the {what} gift of the road with {now} of {best} star points", "StarpointRoad/RequestStarPointRoadGetReward", ("SPOT_ID", 1), ("REWARD_INFO_ID", gift));
        }
    }

    /// <summary>
    /// Counts from the clock of the server: 1 leaves the shield up for a minute, 0 lets it end now.
    /// </summary>
    void Shield(Guest other, int minutes) => Change(account => account.Home.Find(other.Member)!.Change<ProfileData>().SuperProtectTime = account.Now.AddMinutes(minutes));

    /// <summary>What is no part of the story.</summary>
    void Change(Action<Account> change)
    {
        // The change has to be made before the notes begin, or they would tell of it as if the
        // next request had done it.
        _server.Change(change);
        _notes.Begin();
    }

    /// <summary>Whether he gets it, and why not.</summary>
    /// <param name="what">In which he differs from the line before.</param>
    void Try(string what, string path, params (string, object)[] body) => _notes.Note($"{what}: {(ExceptionCodes)(int)_server.Send(path, body)["RESULT"]}");
}
