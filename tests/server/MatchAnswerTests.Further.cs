namespace Server.Tests;

/// <summary>The same matches for whoever has come further: with more boxers, after defeats, when he pays for another try, and when the next season comes.</summary>
public sealed partial class MatchAnswerTests
{
    const int Frame = 31;

    /// <summary>What each first match of a kind tells already.</summary>
    static readonly HashSet<string> _toldBefore = [nameof(Habits), nameof(GamePlayData), nameof(ChallengeLog), nameof(ProfileData), nameof(LetterBox)];

    static readonly Dictionary<string, Action<MatchAnswerTests>> _further = new()
    {
        ["league, searches that cost"] = test => test.PaySearches(),
        ["league, matches that were left"] = test => test.LeaveMatches(),
        ["league, a match for a sponsor"] = test => test.MeetThePromoter(),
        ["league, a series of three"] = test => test.RiseByThree(),
        ["league, nights with visitors"] = test => test.HaveVisitors(),
        ["league, refusals"] = test => test.AskForTooMuch(),
        ["knockout, the third week"] = test =>
        {
            KnockoutTests.FillTables();
            const int Coin = 77, Coins = 4001;
            ConsumeItemTable.Instance.Fill(new() { items = [new() { itemID = Coin, consumeType = ConsumeType.ADD_KOUTCOIN }] });
            RewardTable.Items[Coins] = [new(RewardTypes.REWARD_ITEM, Coin, 6), new(RewardTypes.REWARD_GOLD, 0, 5)];
            (KnockOutGameTable.Items[1].WinRewardPackageID, KnockOutGameTable.Items[2].WinRewardPackageID, KnockOutGameTable.Items[2].IntervalRewardPackageID) =
                (Coins, TestTables.Small, TestTables.Large);
            KnockOutGameTable.Instance.GetSortedRewards().AddRange(
                [new() { ScoreMax = 109, RewardPackageID = TestTables.Fixed }, new() { ScoreMin = 110, ScoreMax = 330, RewardPackageID = TestTables.Large }]);
            test.Hire(Second, Third);
            test.Pass(days: 15);
            test.Ask("KnockOut/RequestKnockoutPlayerInfo");
            test.Ask("KnockOut/RequestKnockoutSetChallenge");
            test.Refused("KnockOut/RequestKnockoutSetChallenge", ("Mode", true));
            test.KnockOut(TestTables.Face, isWon: false);
            test.Refused("KnockOut/RequestKnockSelectCharacter", ("CHARACTER_ID", TestTables.Face));
            test.KnockOut(Second, isWon: true);
            test.Refused("KnockOut/RequestKnockSelectCharacter", ("CHARACTER_ID", Third));
            test.KnockOut(Second, isWon: true);
            test.Ask("KnockOut/RequestKnockoutRankerLike", ("LIKE_FLAG", KnockLikeFlag.RANKER_2_LIKE));

            // Each fourth week another run costs less. A weaker one changes nothing.
            test.Ask("KnockOut/RequestKnockoutRetry");
            test.Ask("KnockOut/RequestKnockoutSetChallenge");
            test.KnockOut(Third, isWon: true);
            test.Pass(days: 7);
            test.Ask("KnockOut/RequestKnockoutPlayerInfo");
            test.Ask("KnockOut/RequestKnockoutWeeklyReward");
            test.Ask("KnockOut/RequestKnockoutSetChallenge");
            test.KnockOut(TestTables.Face, isWon: true);
            test.Pass(days: 7);
            test.Ask("KnockOut/RequestKnockoutWeeklyReward");
        },
        ["rival, further cycles"] = test =>
        {
            var tables = new RivalTests();
            tables.FillTables();
            (ConstantTable.Items[ConstantsType.RivalGameModeOneCycleResetTicketItemID], ConstantTable.Items[ConstantsType.RivalGameModeOneCycleResetTicketCostValue]) = (TestTables.PlasterItem, 2);
            test._server.Change(account => account.Give(new RewardItem(RewardTypes.REWARD_ITEM, TestTables.PlasterItem, 3), account.Now));
            test.Hire(Second);
            int[] boxers = [TestTables.Face, Second];
            test.Ask("RivalMatch/RequestCharactersSave", ("SET_CHARACTER_ID_LIST", boxers));
            test.MeetRival(0, Second, isWon: true);
            test.MeetRival(1, Second, isWon: false);
            test.Refused("RivalMatch/RequestRivalMatchStart", ("TARGET_ID", test.Rivals[2]), ("USE_CHARACTER_ID", TestTables.Face));
            test.Ask(ZRServiceAddress.RivalMatch.url_requestChargeCountData);
            test.Refused("RivalMatch/RequestRivalMatchStart", ("TARGET_ID", test.Rivals[2]), ("USE_CHARACTER_ID", Second));
            test.MeetRival(2, TestTables.Face, isWon: true);
            test.Refused(ZRServiceAddress.RivalMatch.url_requestChargeCountData);

            // The day has had its free cycle.
            test.Ask(ZRServiceAddress.RivalMatch.url_requestPlayerDataRetry);
            test.Ask("RivalMatch/RequestCharactersSave", ("SET_CHARACTER_ID_LIST", boxers));
            test.MeetRival(0, TestTables.Face, isWon: true);
            test.Refused(ZRServiceAddress.RivalMatch.url_requestPlayerDataRetry);
            test.Pass(days: 1);
            test.Ask("RivalMatch/RequestPlayerData");
            test.Ask(ZRServiceAddress.RivalMatch.url_requestPlayerDataRetry);

            // From some grade on one meets the others of his group.
            RivalLeagueTable.Instance.GetSettingsOfGrade(1)!.RivalGameTargetType = "UserData";
            test.Ask("RivalMatch/RequestCharactersSave", ("SET_CHARACTER_ID_LIST", boxers));
            test.Ask("RivalMatch/RequestBotData");
            test.MeetRival(8, TestTables.Face, isWon: true);
            tables.EmptyTables();
        },
        ["master, three seasons"] = test =>
        {
            var tables = new MasterTests();
            tables.FillTables();
            test._server.Change(account => account.Change<RivalRun>().Grade = 2);
            test.Hire(Second, Third);

            // His frame brings some more.
            ProfileFrameTable.Instance.Fill(new() { ProfileFrames = [new() { ProfileFrameID = Frame, ForceGroupID = 8 }], ForceGroups = [new() { ForceGroupID = 8, ForceTypeParameter1 = "7" }] });
            test.MoveTo(eMasterLeagueState.PRELIMINARY_PLAY);
            var targets = test.Ask("MasterLeague/requestMasterLeagueInfo").ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST")!.ConvertAll(one => one.MemberIdx);
            test.Attack(targets[0], Second, isWon: true);
            test.Attack(targets[1], Third, isWon: false);
            test.Refused("MasterLeague/requestGameStart", ("TARGET_MEMBER_IDX", targets[2]), ("USE_CHRACTER_ID", Third), ("TARGET_CHRACTER_ID", 5));
            test.Refused("MasterLeague/requestGameStart", ("TARGET_MEMBER_IDX", targets[1]), ("USE_CHRACTER_ID", TestTables.Face), ("TARGET_CHRACTER_ID", 5));

            test.Lead();
            test.MoveTo(eMasterLeagueState.FINAL_PLAY);
            test.Ask("MasterLeague/requestMasterLeagueHub");
            var finalists = test.Ask("MasterLeague/requestMasterLeagueInfo").ToObject<List<MasterLeagueFinalTargetInfo>>("FINAL_TARGET_LIST")!.ConvertAll(one => one.MemberIdx);
            test.Attack(finalists.First(one => one != test._server.Member), TestTables.Face, isWon: false);
            test.Ask("MasterLeague/requestMasterLeagueFinalMembersInfo");
            test._notes.Hear("his profile", test._server.Send(ZRServiceAddress.url_requestProfile, ("TARGET_MEMBER_IDX", test._server.Member)), "PICKED_NPC_DATA");
            test.MoveTo(eMasterLeagueState.PRELIMINARY_READY);
            test.Return();
            test.Ask("MasterLeague/requestMasterLeagueRankingInfo", ("GAME_NUMBER", MasterDays.Season(test._server.Account.Now).Number - 1));

            // The second one goes well, too. In the third he does nothing, and falls.
            test.Lead();
            test.MoveTo(eMasterLeagueState.PRELIMINARY_READY);
            test.Return();
            test.MoveTo(eMasterLeagueState.PRELIMINARY_READY);
            test.Return();
            tables.EmptyTables();
        },
        ["master, votes"] = test =>
        {
            var tables = new MasterTests();
            tables.FillTables();
            test.MoveTo(eMasterLeagueState.PRELIMINARY_READY);
            test.Ask("MasterLeague/requestMasterLeagueInfo");
            var season = MasterDays.Season(test._server.Account.Now);
            MasterCup Cup() => MasterCup.Of(test._server.Account.Home, season, test._server.Account.Get<MasterRun>().Band);
            test.Ask("MasterLeague/requestBetting", ("TARGET", Cup().BestDefender(season.StartOf(eMasterLeagueState.FINAL_READY))));
            test.Ask("MasterLeague/requestMasterLeagueInfo");

            // Before the next vote he rises a tier, where votes cost and bring something else.
            test.Change(account => account.Change<ProfileData>().Score = TestTables.NextTier);
            test.MoveTo(eMasterLeagueState.FINAL_READY);
            test.Ask("MasterLeague/requestMasterLeaguePreliminaryMembersInfo");
            test.Ask("MasterLeague/requestMasterLeagueInfo");
            test.Ask("MasterLeague/requestMatchPredictionInfo");
            test.Ask("MasterLeague/requestBetting", ("TARGET", Cup().Standings(season.End)[0].Member));
            test.Ask("MasterLeague/requestMatchPredictionReward", ("GAME_NUMBER", season.Number), ("PREDICTION_TYPE", eMasterLeaguePredictionType.PRELIMINARY_VOTE));
            test.MoveTo(eMasterLeagueState.FINAL_PLAY);
            test.Refused("MasterLeague/requestMatchPredictionReward", ("GAME_NUMBER", season.Number), ("PREDICTION_TYPE", eMasterLeaguePredictionType.FINAL_VOTE));

            // In the next season the champion is known. Nobody takes what the wrong vote there brings.
            test.MoveTo(eMasterLeagueState.PRELIMINARY_READY);
            test.Ask("MasterLeague/requestMatchPredictionInfo");
            test.Ask("MasterLeague/requestMatchPredictionReward", ("GAME_NUMBER", season.Number), ("PREDICTION_TYPE", eMasterLeaguePredictionType.FINAL_VOTE));
            season = MasterDays.Season(test._server.Account.Now);
            test.Ask("MasterLeague/requestBetting", ("TARGET", Cup().Targets.First(one => one != Cup().BestDefender(season.StartOf(eMasterLeagueState.FINAL_READY)))));
            test.Pass(days: 28);
            tables.EmptyTables();
        },
        ["tag, three boxers"] = test =>
        {
            TagMatchTests.FillTables();
            (ConstantTable.Items[ConstantsType.TagMatch3_RoundTime], ConstantTable.Items[ConstantsType.TagMatchScore_Coefficient_IngameDamage]) = (120, 0.1f);
            TagMatchTable.Instance.MatchDatas[2] = [new() { ModeID = 2, MinScore = 3000, MaxScore = 6000, Order = 4, AddScore = 700 }];
            TagMatchTable.Instance.RewardDatas[2] =
            [
                new() { ModeID = 2, RewardType = "Play", RewardRank = "Result_rankB", PackageID = TestTables.Fixed, Min = 2000, Max = 4000 },
                new() { ModeID = 2, RewardType = "Play", RewardRank = "Result_rankA", PackageID = TestTables.Small, Min = 4000, Max = int.MaxValue },
                new() { ModeID = 2, RewardType = "TopRank", PackageID = TestTables.Fixed, Max = 10 }, new() { ModeID = 2, RewardType = "Rank", PackageID = TestTables.Large, Max = 100 },
            ];
            test.Hire(Second, Third);
            var season = new TagMatches().SeasonsOf(test._server.Account).Last(one => one.start_time <= test._server.Account.Now).season_id;
            foreach (var team in new int[][] { [TestTables.Face, Second], [TestTables.Face, Second, Second], [TestTables.Face, Second, Third + 1] })
                test.Refused("TagMatch/RequestGameStart", ("SEASON_ID", season), ("TAG_CHARACTER_LIST", TeamOf(team)));
            test.Refused("TagMatch/RequestGameStart", ("SEASON_ID", season + 2), ("TAG_CHARACTER_LIST", TeamOf(TestTables.Face, Second, Third)));
            test.RunTag(season, 3500, isWon: false);
            test.Ask("TagMatch/RequestGameRetry", ("RETRY", true));

            // He begins further up, and beats them all: more points than anybody could have made against the first ones.
            test.RunTag(season, 61_000, isWon: true);
            var berta = new Guest(test._server);
            berta.Begin("Berta");
            test._notes.Hear("Berta sees", berta.Send("TagMatch/RequestTagMatchRanking", ("SEASON_ID", season)), "SEASON_TOP_RANKING");
            test.Ask("TagMatch/RequestGameRetry", ("RETRY", false));
            test.Ask("TagMatch/RequestGameSweep", ("SEASON_ID", season));
            test.Ask("TagMatch/RequestTagMatchMyRanking", ("SEASON_ID", season));

            // A run with two boxers he never ended, so there is no rank in that season. And what the last one has earned he never took.
            test.Ask("TagMatch/RequestGameStart", ("SEASON_ID", season - 1), ("TAG_CHARACTER_LIST", TeamOf(TestTables.Face, Third)));
            test.RunTag(season, 100, isWon: false);
            test.RunTag(season, 2000, isWon: false);
            test.Pass(days: 1);
            test.Refused("TagMatch/RequestPrevReward", ("SEASON_ID", season - 1));
            test.Ask("TagMatch/RequestPrevReward", ("SEASON_ID", season));
            test.Pass(days: 4);
        },
        ["tournament, rounds"] = test =>
        {
            // The first match goes to the first boxer and the second one to the second, both in the last round.
            test._server.Now = new(2026, 6, 20, 21, 0, 0, TimeSpan.Zero);
            test.Ask("Tournament/RequestTournamentInfo");
            test.Bet(1, TournamentBetType.PLAYER2_WIN, TournamentBetType.PLAYER1_3ROUND);
            test.Bet(2, TournamentBetType.PLAYER1_WIN, TournamentBetType.PLAYER2_1ROUND);
            test.Bet(3, TournamentBetType.PLAYER1_3ROUND);
            test.Bet(4, TournamentBetType.PLAYER1_WIN, TournamentBetType.PLAYER1_3ROUND);

            // The final is over, and the next tournament has not begun.
            test._server.Now += TimeSpan.FromMinutes((22 * 60) + 30);
            test.Ask("Tournament/RequestTournamentInfo");
            test.Ask("Tournament/RequestBettingReward", ("MATCH_SEQ", 1));
            test.Refused("Tournament/RequestBettingReward", ("MATCH_SEQ", 1));
            test.Refused("Tournament/RequestBettingReward", ("MATCH_SEQ", 2));
            test.Ask("Tournament/RequestBettingReward", ("MATCH_SEQ", 3));
            test.Pass(days: 1);
        },
        ["event, the ladder"] = test =>
        {
            var week = Enumerable.Range(25, 2).Select(number => Calendar.Of(SeasonKind.EventLadder, number)).First(week => week.RowOf(2) == 1);
            test._server.Now = new(week.Start.AddHours(1), TimeSpan.Zero);
            test.Pass(days: 0);
            test._server.Change(account => account.Give(RewardTypes.REWARD_CASH, 50));
            (string, object) index = ("EVENT_MODE_INDEX", 10000 + week.Number);
            test.Ask("EventMode/RequestEventModeSkipStage", index, ("EVENT_MODE_STAGE", 1));
            (string, object)[] fight = [index, ("NPC_ID", EventModeTables.OpponentOf(EventModeTables.Ladder, 2))];
            test.Play("EventMode", "RequestEventModeMatchStart_TypeB", "RequestEventModeMatchResult_TypeB", new EventModeMatchAnalytics { match_play_time = 20 }, fight);

            // The program ends with the last blow.
            test.Ask("EventMode/RequestEventModeMatchStart_TypeB", fight);
            test._server.Now += TimeSpan.FromSeconds(60);
            test.Ask(ZRServiceAddress.url_requestAdWinSave);
            test.Return();
            test.Ask("EventMode/RequestEventModeMissionRewardReceive", index, ("MISSION_ID", EventModeTables.PlayTask));
            test.Ask("EventMode/RequestEventModeAllMissionCompleteRewardReceive", index);
            test.Pass(days: 7);
        },
    };

    List<int> Rivals => _server.Send("RivalMatch/RequestBotData").ToObject<List<RivalLeagueBotInfo>>("RIVAL_BOT_DATA_LIST")!.ConvertAll(one => one.target_id);

    /// <summary>And has some diamonds, and a look of his own.</summary>
    void Hire(params int[] boxers) => _server.Change(account =>
    {
        var profile = account.Change<ProfileData>();
        (profile.FrameID, profile.NickID, profile.ProfileImageUrl, profile.IntroMessage) = (Frame, Frame + 1, "anna.png", "Hello");
        boxers.ToList().ForEach(boxer => account.AddBoxer(boxer, account.Now));
        account.Give(RewardTypes.REWARD_CASH, 500);
    });

    void Refused(string path, params (string, object)[] body) => _notes.Note($"{path}: refused with {(ExceptionCodes)(int)_server.Send(path, body)["RESULT"]}");

    /// <summary>What a login tells of the matches.</summary>
    void Return()
    {
        _server.Login();
        _notes.Hear("after a login", _server.Send("Game/requestGameData"), "MASTERLEAGUE_STATE", "MASTERLEAGUE_PRELIMINARY_ROUND", "MEMBER_STATE", "MASTERLEAGUE_PRESET", "LAST_SEASON_RANKING",
            "LAST_SEASON_SCORE", "MASTERLEAGUE_PREDICTION_INFO", "EVENTMODE_WINNING_REWARD_PROGRESS", "EVENTMODE_MISSION_PROGRESS");
    }

    void KnockOut(int boxer, bool isWon)
    {
        if (_server.Account.Get<KnockoutRun>().Info.current_character_id != boxer)
            Ask("KnockOut/RequestKnockSelectCharacter", ("CHARACTER_ID", boxer));
        var opponent = Found("KnockOut/RequestKnockoutMatchInfo");
        Ask("KnockOut/RequestKnockoutMatchStart");
        _server.Now += TimeSpan.FromSeconds(30);
        Ask("KnockOut/RequestKnockoutMatchResult", ("KOUT_RESULT", new KnockOutMatchAnalytics
        {
            Winner = isWon ? eWinnerType.PLAYER : eWinnerType.ENEMY, PlayedRoundTime = 30, EnemyMemberIdx = opponent, my_character_id = boxer, PLAYER_HAS_LANDED = true,
            PLAYER_CURRENT_DP = 600, PLAYER_CURRENT_RP = 40, ENEMY_CURRENT_DP = 300, ENEMY_CURRENT_RP = 30,
        }));
    }

    void MeetRival(int place, int boxer, bool isWon)
    {
        var target = Rivals[place];
        Ask("RivalMatch/RequestRivalMatchStart", ("TARGET_ID", target), ("USE_CHARACTER_ID", boxer));
        _server.Now += TimeSpan.FromSeconds(30);
        Ask("RivalMatch/RequestRivalMatchResult", ("RIVALMATCH_RESULT", new RivalMatchResultAnalytics { target_id = target }),
            ("MATCH_ANALYTICS", isWon ? Won(new ChallengerMatchAnalytics()) : Lost(new ChallengerMatchAnalytics())));
    }

    /// <summary>Nobody has attacked better.</summary>
    void Lead() => _server.Change(account => account.Home.ChangeWorld<MasterCups>().All.SelectMany(cup => cup.Players).Last().Score = 20_000);

    void Attack(long target, int boxer, bool isWon) => Play("MasterLeague", "requestGameStart", "requestGameResult", isWon ? Won(new ChallengerMatchAnalytics()) : Lost(new ChallengerMatchAnalytics()),
        ("TARGET_MEMBER_IDX", target), ("USE_CHRACTER_ID", boxer), ("TARGET_CHRACTER_ID", 5));

    static List<TagMatchCharacterInfo> TeamOf(params int[] boxers) => [.. boxers.Select(boxer => new TagMatchCharacterInfo { character_id = boxer })];

    void RunTag(int season, int score, bool isWon)
    {
        Ask("TagMatch/RequestGameStart", ("SEASON_ID", season), ("TAG_CHARACTER_LIST", TeamOf(TestTables.Face, Second, Third)));
        _server.Now += TimeSpan.FromSeconds(isWon ? 110 : 60);
        Ask("TagMatch/RequestGameResult", ("CLEAR_LAST_ORDERID", isWon ? 25 : 5), ("MATCH_ANALYTICS", new TagMatchAnalytics
        {
            SeasonID = season, PlayedRoundTime = isWon ? 110 : 60, Winner = isWon ? eWinnerType.PLAYER : eWinnerType.ENEMY, BASIC_ATTACK_HIT_SCORE = score,
            PlayerAnalytics = new() { successfulAttacksCount = 9 },
        }));
    }

    void Bet(int match, params int[] types) => types.ToList().ForEach(type => Ask("Tournament/RequestBetting", ("MATCH_SEQ", match), ("BET_TYPE", type)));
}
