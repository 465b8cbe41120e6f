/*
 * Plays one scenario for each kind of match and compares what the player hears, and what is kept
 * of him, with a file under matches that bears the name of the kind. The scenarios stand in _kinds
 * and _further, and the tests take their cases from the keys of both. A scenario mostly finds an
 * opponent, sends the start, lets time pass, sends a result made by Won or Lost, and then asks for
 * rankings and rewards. Play joins these steps and checks the gold against the levels of both. A
 * second test runs nearly all of them again with new starts in between.
 */
namespace Server.Tests;

/// <summary>What each kind of match tells a player, and what is kept of him: the files in answers/matches say it line by line. See <see cref="AnswerNotes"/>.</summary>
public sealed partial class MatchAnswerTests : AnswerTests
{
    /// <summary>
    /// Numbered on from Face without a gap, because RiseByThree gets its boxers by adding the
    /// number of the match to Face.
    /// </summary>
    const int Second = TestTables.Face + 1, Third = TestTables.Face + 2;

    /// <summary>
    /// The names of the records that the files may tell of. Those of matches and bosses are
    /// gathered by namespace, so a new type there joins by itself and can change the files. Records
    /// from elsewhere have to be named here. They are compared by plain name, without the
    /// namespace.
    /// </summary>
    static readonly HashSet<string> _records =
    [
        .. typeof(GameServer).Assembly.GetTypes()
            .Where(type => type.Namespace is { } part && (part.StartsWith("Server.Features.Matches", StringComparison.Ordinal) || part == "Server.Features.Bosses"))
            .Select(type => type.Name).Except([nameof(LastResult)]),
        nameof(DivisionSeason), nameof(LeagueUpSeries), nameof(ChallengeLog), nameof(PromoterMatchInfo), nameof(RoadGifts), nameof(OpenDues), nameof(OpenAdvances),
        nameof(ProfileData), nameof(LetterBox), nameof(GamePlayData),
    ];

    /// <summary>
    /// The key is the test case and the name of the file as well, so a new name needs a file to
    /// match. The scenarios are static and get the running test handed in, through which they reach
    /// its server and notes.
    /// </summary>
    static readonly Dictionary<string, Action<MatchAnswerTests>> _kinds = new()
    {
        ["league"] = test =>
        {
            // A victory and then a defeat, so that the ranking, the log and the streaks move both
            // ways before the week is closed.
            var first = test.Found("ChallengerMatch/requestMatchPlayer");
            test.Play("ChallengerMatch", "requestGameStart", "requestGameResult", Won(new ChallengerMatchAnalytics { EnemyMemberIdx = first }), ("ENEMY_MEMBER_IDX", first));
            var second = test.Found("ChallengerMatch/requestMatchPlayer");
            test.Play("ChallengerMatch", "requestGameStart", "requestGameResult", Lost(new ChallengerMatchAnalytics { EnemyMemberIdx = second }), ("ENEMY_MEMBER_IDX", second));
            test.Ask("DivisionLeague/RequestDivisionRanking");
            test.Ask("DivisionLeague/RequestDivisionTopRanking");
            test.Ask("MatchBase/GetDivisionRankingProfileData", ("TARGET_MEMBER_IDX", test._server.Member));
            // Seven days end the week in which he fought. Its reward is asked for first without
            // IS_READ and then with it, to tell looking from having read.
            test.Pass(days: 7);
            test.Ask("DivisionLeague/RequestPrevReward");
            test.Ask("DivisionLeague/RequestPrevReward", ("IS_READ", true));
        },
        ["rise"] = test =>
        {
            // One star point short, so that the victory below carries him to the border of the
            // next tier and the series can open from a real match.
            test._server.Change(account => account.Change<ProfileData>().Score = TestTables.NextTier - 1);
            var first = test.Found("ChallengerMatch/requestMatchPlayer");
            test.Play("ChallengerMatch", "requestGameStart", "requestGameResult", Won(new ChallengerMatchAnalytics { EnemyMemberIdx = first }), ("ENEMY_MEMBER_IDX", first));
            // The series names its opponents itself, and the first belongs to round 1. The record
            // needs no EnemyMemberIdx, since the body carries it.
            var opponent = test.Ask("DivisionLeague/RequestLeagueUpMatchUserData").ToObject<List<MatchUserProfile>>("MATCH_DATA_LIST")![0].MemberIdx;
            test.Play("DivisionLeague", "RequestLeagueUpMatchStart", "RequestLeagueUpMatchResult", Won(new ChallengerMatchAnalytics()),
                ("ROUND", 1), ("CHARACTER_ID", TestTables.Face), ("ENEMY_MEMBER_IDX", opponent));
        },
        ["revenge"] = test =>
        {
            // The next visit is due in ten minutes, well within the day that passes below, so that
            // the log holds a match in which he was attacked.
            test._server.Change(account => account.Change<ChallengeLog>().Next = account.Now.AddMinutes(10));
            test._server.Change(account => account.Change<PlayRecord>().Add(PlayLogType.ChallengerMatch_DefenseWinCount));
            test.Pass(days: 1);
            // Takes the first match that allows a revenge. If the visit left none, Find gives null
            // and the scenario ends here with an exception.
            var match = test.Ask("RevengeMatch/requestMatchLog").ToObject<List<MatchLogItem>>("MATCH_LOG_DATA")!.Find(match => match.CanRevenge)!.MATCH_SN;
            test._server.Now += TimeSpan.FromHours(5);
            test.Ask("RevengeMatch/requestRevengePlayer", ("MATCH_SN", match));
            // Start and result both name the match and not the opponent. Play therefore learns who
            // he was from the answer.
            test.Play("RevengeMatch", "requestGameStart", "requestGameResult", Won(new RevengeMatchAnalytics { MatchSN = match }), ("MATCH_SN", match));
        },
        ["ranker"] = test =>
        {
            var group = test.Ask("DivisionLeague/RequestDivisionRanking").ToObject<List<DivisionRankingProfileData>>("RANKING_DATA")!;
            // Everybody ahead of him in the list, and of those the last, which is the one just
            // above him. If he led the group there would be nobody, and Last would throw.
            var ranker = group.TakeWhile(one => one.MEMBER_IDX != test._server.Member).Last().MEMBER_IDX;
            test.Ask("RankerMatch/requestPickPlayer", ("NPC_MEMBER_IDX", ranker));
            test.Play("RankerMatch", "requestRankerMatchGameStart", "requestRankerMatchGameResult", Won(new RankerMatchAnalytics { EnemyMemberIdx = ranker }), ("NPC_MEMBER_IDX", ranker));
        },
        ["promoter"] = test =>
        {
            // The promoter waits for matches, so one is reported to the account without being
            // played. That keeps its gold and points out of this file.
            test._server.Account.Did(Deed.PlayMatch, 1, (int)MatchType.CHALLENGER);
            var opponent = test.Found("PromoterMatch/RequestPromoterMatchEnemyInfo");
            test.Play("PromoterMatch", "RequestGameStart", "RequestGameResult", Won(new PromotoMatchAnalytics { EnemyMemberIdx = opponent }));
        },
        ["friends"] = test =>
        {
            var berta = new Guest(test._server);
            berta.Begin("Berta");
            // Set by hand, so that her level is a known one wherever the levels of both count.
            test._server.Change(account => account.Home.Find(berta.Member)!.Change<ProfileData>().Level = 2);
            test._server.Befriend(berta);
            test.Ask("FriendlyMatch/requestMatchPlayer", ("SEARCH_MEMBER_IDX", berta.Member));
            // A friendly match has a record of its own kind, with the time in play_second. It is
            // set to 30, the same time that Play falls back on when a record isn't a
            // MatchAnalytics.
            var record = new FriendlyMatchResultAnalytics { Winner = eWinnerType.PLAYER, play_second = 30, ko = true };
            test.Play("FriendlyMatch", "requestGameStart", "requestGameResult", record, ("SEARCH_MEMBER_IDX", berta.Member));
            test.Ask("FriendlyMatch/requestFriendlyPlayedHistory", ("SEARCH_MEMBER_IDX", test._server.Member));
            // Read from her account and not asked for, to show the match from her side. The text
            // is put together before the social match begins, so only the friendly one is in it.
            var log = test._server.Account.Home.Find(berta.Member)!.Get<FriendlyMatchLog>();
            var matches = log.Matches.Select(match => $"{match.member_name} {(match.win ? "beat" : "lost to")} {match.target_name} ({(eFriendlyMatchAttackType)match.attack})");
            test._notes.Note("Berta", ("reads", $"{(log.HasNews ? "news: " : "")}{string.Join(", ", matches)}"));
            test.Play("SocialMatch", "requestMatchStart", "requestMatchGameResult", Won(new SocialMatchAnalytics { EnemyMemberIdx = berta.Member }), ("NPC_MEMBER_IDX", berta.Member));
            test.Ask("SocialMatch/requestSendMatchMessage", ("NPC_MEMBER_IDX", berta.Member), ("IS_WIN", true));
        },
        ["arcade"] = test =>
        {
            // In clothes that pay more.
            test._server.Send("Gameitem/PurchaseGameshopProduct", ("PRODUCT_ID", TestTables.Hat));
            // The serial number exists only once the hat is bought, so it is looked up between
            // buying and wearing. Both requests go out without a note, since this file is about
            // the match.
            var hat = test._server.Account.Get<Bag>().Find(TestTables.HatItem)!.sn;
            test._server.Send("GameItem/requestItemEquip", ("ITEM_SN", hat), ("COSTUME_TYPE", (int)CostumeType.ACC), ("CHARACTER_ID", TestTables.Face));
            test.Play("ArcadeMatch", "requestGameStart", "requestGameResult", ArcadeTests.Victory(), ("NPC_ID", TestTables.Beginner), ("MISSION_LEVEL", 1));
            test.Ask("ArcadeMatch/requestClearProgress");

            // Of his friends only one has beaten anybody.
            foreach (var name in new[] { "Berta", "Carl" })
            {
                var friend = new Guest(test._server);
                friend.Begin(name);
                test._server.Befriend(friend);
                // Carl stays without an entry, so the answer shows how a friend who has cleared
                // nothing is told beside one who has.
                if (name == "Berta")
                    test._server.Account.Home.Find(friend.Member)!.Change<ArcadeLadder>().Cleared.Add(new() { NpcID = TestTables.Beginner });
            }
            test.Ask(ZRServiceAddress.url_ArcadeFriendClearProgress);
        },
        ["story"] = test =>
        {
            (string, object)[] fight = [("GROUP_ID", TestTables.Chapter), ("STAGE_ID", TestTables.StoryFight), ("STAGE_MISSION_LIST", new[] { 1, 3 })];
            // There is no record, so Play sends the same body at the start and at the end, and 30
            // seconds go by in between.
            test.Play("SubStoryMatch", "RequestGameStart", "RequestGameResult", null, fight);
            // Missions 1 and 3 were named in the fight, which makes two, and the reward asked for
            // is the one for a count of 2.
            test.Ask("SubStoryMatch/RequestSubStoryReward", ("STAGE_MISSION_POINT_ID", TestTables.Chapter), ("REWARD_POINT_COUNT", 2));
            test.Ask("SubStoryMatch/RequestStoryModeProgressinfo");
        },
        ["event"] = test =>
        {
            // What a week offers depends on its number, so the first of the weeks 25 and 26 in
            // which RowOf(2) gives 0 is taken. The tables then have to hold what the fight below
            // names.
            var week = Enumerable.Range(25, 2).Select(number => Calendar.Of(SeasonKind.EventLadder, number)).First(week => week.RowOf(2) == 0);
            // An hour after the start, clear of the border between two weeks.
            test._server.Now = new(week.Start.AddHours(1), TimeSpan.Zero);
            test.Pass(days: 0);
            // The requests know the week by its number plus 10000, so week 25 is asked for as
            // 10025.
            var index = 10000 + week.Number;
            var record = new EventModeMatchAnalytics { isPlayerWin = true, victoryCondition = (EventModeVictoryCondition)2, match_play_time = 20 };
            test.Play("EventMode", "RequestEventModeMatchStart", "RequestEventModeMatchResult", record,
                ("EVENT_MODE_INDEX", index), ("NPC_ID", EventModeTables.OpponentOf(EventModeTables.Open, 1)), ("MISSION_LIST", new[] { EventModeTables.StageTask }));
            test.Ask("EventMode/RequestEventModeMissionRewardReceive", ("EVENT_MODE_INDEX", index), ("MISSION_ID", EventModeTables.StageTask));
        },
        ["knockout"] = test =>
        {
            // The tables have to be filled before the first request of this mode, which reads from
            // them.
            KnockoutTests.FillTables();
            test._server.Now += TimeSpan.FromDays(1);
            test.Ask("KnockOut/RequestKnockoutPlayerInfo");
            test.Ask("KnockOut/RequestKnockoutSetChallenge", ("Mode", true));
            test.Ask("KnockOut/RequestKnockSelectCharacter", ("CHARACTER_ID", TestTables.Face));
            var opponent = test.Found("KnockOut/RequestKnockoutMatchInfo");
            // Sent step by step and not through Play, because a report comes between start and
            // result, and the result goes under KOUT_RESULT.
            test.Ask("KnockOut/RequestKnockoutMatchStart");
            test._server.Now += TimeSpan.FromSeconds(30);
            // A report from the middle of the match. The result below says 600 and 40 where this
            // says 700 and 20, so the file shows which of the two was kept.
            test.Ask("KnockOut/RequestKnockoutUpdateDP", ("DP", 700), ("RP", 20), ("CHARACTER_ID", TestTables.Face));
            test.Ask("KnockOut/RequestKnockoutMatchResult", ("KOUT_RESULT", new KnockOutMatchAnalytics
            {
                Winner = eWinnerType.PLAYER, PlayedRoundTime = 30, EnemyMemberIdx = opponent, PLAYER_CURRENT_DP = 600, PLAYER_CURRENT_RP = 40, my_character_id = TestTables.Face,
                PLAYER_HAS_LANDED = true,
            }));
            test.Ask("KnockOut/RequestKnockoutRankingInfo");
            test.Ask("KnockOut/RequestKnockoutToprankerInfo");
            test.Pass(days: 7);
            test.Ask("KnockOut/RequestKnockoutWeeklyReward");
        },
        ["rival"] = test =>
        {
            var tables = new RivalTests();
            tables.FillTables();
            // The team has to be saved first, as the match is then begun with a boxer out of it.
            test.Ask("RivalMatch/RequestCharactersSave", ("SET_CHARACTER_ID_LIST", new[] { TestTables.Face }));
            var target = test.Ask("RivalMatch/RequestBotData").ToObject<List<RivalLeagueBotInfo>>("RIVAL_BOT_DATA_LIST")![0].target_id;
            test.Ask("RivalMatch/RequestRivalMatchStart", ("TARGET_ID", target), ("USE_CHARACTER_ID", TestTables.Face));
            test._server.Now += TimeSpan.FromSeconds(30);
            // Two records go out together, one of the mode and one of the boxing, which Play has
            // no place for. So the clock is moved by hand as well.
            test.Ask("RivalMatch/RequestRivalMatchResult", ("RIVALMATCH_RESULT", new RivalMatchResultAnalytics { target_id = target }), ("MATCH_ANALYTICS", Won(new ChallengerMatchAnalytics())));
            test.Ask("RivalMatch/RequestPlayerData");
            test.Pass(days: 7);
            test.Ask("RivalMatch/RequestPrevReward");
            test.Ask("RivalMatch/RequestPrevReward", ("IS_READ", true));
            // Left until the last request has been answered, since the tables are needed up to
            // there.
            tables.EmptyTables();
        },
        ["master"] = test =>
        {
            var tables = new MasterTests();
            tables.FillTables();
            // Set by hand, so that he needn't climb through the rival league before the master
            // league can be asked for.
            test._server.Change(account => account.Change<RivalRun>().Grade = 2);
            // The phases are walked through in their order: getting ready, the preliminary, the
            // final. Each MoveTo ends in a login, so the requests after it come from a player who
            // has just arrived.
            test.MoveTo(eMasterLeagueState.PRELIMINARY_READY);
            test.Ask("MasterLeague/requestMasterLeagueHub");
            var target = test.Ask("MasterLeague/requestMasterLeagueInfo").ToObject<List<MasterLeaguePreliminaryTargetInfo>>("PRELIMINARY_TARGET_LIST")![1].MemberIdx;
            // He has to own the second boxer before he can put him in the second place of his
            // team.
            test._server.Change(account => account.AddBoxer(Second, account.Now));
            test.Ask("MasterLeague/requestMemberPresetInfoSet", ("MASTERLEAGUE_STATE", (int)eMasterLeagueState.PRELIMINARY_READY), ("TEAM_TYPE", 1), ("ORDER", 2), ("CHARACTER_ID", Second));
            // The bet is laid while the preliminary is still being prepared, on the same opponent
            // whom he boxes once it runs.
            test.Ask("MasterLeague/requestBetting", ("TARGET", target));
            test.Ask("MasterLeague/requestMatchPredictionInfo");
            test.MoveTo(eMasterLeagueState.PRELIMINARY_PLAY);
            test.Play("MasterLeague", "requestGameStart", "requestGameResult", Won(new ChallengerMatchAnalytics()),
                ("TARGET_MEMBER_IDX", target), ("USE_CHRACTER_ID", TestTables.Face), ("TARGET_CHRACTER_ID", 5));
            test.Ask("MasterLeague/requestMasterLeagueRankingInfo");
            test.MoveTo(eMasterLeagueState.FINAL_PLAY);
            // Thirty hours into the final phase, on top of the hour that MoveTo adds, so that some
            // of its matches can lie behind.
            test._server.Now += TimeSpan.FromHours(30);
            test.Ask("MasterLeague/requestMasterLeagueFinalMembersInfo");
            test.Pass(days: 14);
            tables.EmptyTables();
        },
        ["tag"] = test =>
        {
            TagMatchTests.FillTables();
            test._server.Change(account => account.AddBoxer(Second, account.Now));
            // Kept from before the match, since the same number is needed a week later to ask for
            // the reward of a season that is then over.
            var season = new TagMatches().SeasonsOf(test._server.Account).First().season_id;
            test.Ask("TagMatch/RequestGameStart", ("SEASON_ID", season), ("TAG_CHARACTER_LIST", TagMatchTests.Team));
            test._server.Now += TimeSpan.FromSeconds(60);
            // The last opponent beats him after he has cleared up to order 3. The parts of the
            // score are all different, so that a swapped or forgotten one shows in the sum.
            test.Ask("TagMatch/RequestGameResult", ("CLEAR_LAST_ORDERID", 3), ("MATCH_ANALYTICS", new TagMatchAnalytics
            {
                SeasonID = season, PlayedRoundTime = 60, Winner = eWinnerType.ENEMY, BASIC_ATTACK_HIT_SCORE = 2500, MEGA_HIT_SCORE = 20, EVASION_SCORE = 30, GAME_TIME_SCORE = 4, HP_SCORE = 5,
                PlayerAnalytics = new() { successfulAttacksCount = 9 },
            }));
            // He declines another try, which settles the run before the ranking is asked for.
            test.Ask("TagMatch/RequestGameRetry", ("RETRY", false));
            test.Ask("TagMatch/RequestTagPlayerDataGet");
            test.Ask("TagMatch/RequestTagMatchRanking", ("SEASON_ID", season));
            test.Pass(days: 7);
            test.Ask("TagMatch/RequestPrevReward", ("SEASON_ID", season));
        },
        ["tournament"] = test =>
        {
            // A fixed hour, because what can be bet on hangs on the clock. Two matches get bets on
            // opposite sides, and the eight hours that follow lead past midnight, from 21:00 to
            // 05:00.
            test._server.Now = new(2026, 6, 1, 21, 0, 0, TimeSpan.Zero);
            test.Ask("Tournament/RequestTournamentBetInfo", ("MATCH_SEQ", 1));
            test.Ask("Tournament/RequestTournamentProfileInfo", ("MATCH_SEQ", 1));
            test.Ask("Tournament/RequestBetting", ("MATCH_SEQ", 1), ("BET_TYPE", TournamentBetType.PLAYER1_WIN));
            test.Ask("Tournament/RequestBetting", ("MATCH_SEQ", 2), ("BET_TYPE", TournamentBetType.PLAYER2_WIN));
            test._server.Now += TimeSpan.FromHours(8);
            test.Ask("Tournament/RequestTournamentInfo");
            // Asked for both bets, so that the file shows each outcome, whatever the two matches
            // bring.
            test.Ask("Tournament/RequestBettingReward", ("MATCH_SEQ", 1));
            test.Ask("Tournament/RequestBettingReward", ("MATCH_SEQ", 2));
        },
        ["boss"] = test =>
        {
            BossTests.FillTables();
            // A boss is fought by a team, so two more boxers join the one he has.
            test._server.Change(account => new[] { Second, Third }.ToList().ForEach(boxer => account.AddBoxer(boxer, account.Now)));
            var boss = BossBattles.BossNow(test._server.Account);
            test.Ask("BossBattle/RequestBossBattleInfo");
            test.Ask("BossBattle/RequestBossBattleStart", ("EVENT_IDX", boss));
            // The same 100 seconds that the result gives as PLAY_TIME.
            test._server.Now += TimeSpan.FromSeconds(100);
            test.Ask("BossBattle/RequestBossBattleResult", ("EVENT_IDX", boss), ("MISSION_LIST", new[] { EventModeTables.BossTask }), ("BOSS_BATTLE_RESULT", new BossBattleResultAnalytics
            {
                Event_idx = boss, STAGE = 1, Winner = eWinnerType.PLAYER, PLAY_TIME = 100, DP_DAMAGE = 3000, BOSS_DOWN_COUNT = 3, DOWN_CHARACTER_COUNT = 1,
            }));
            test.Ask("BossBattle/RequestBossBattleRankingInfo");
            // Long enough for this boss to be over. What is left of it is asked for twice, and the
            // second time he says that he has read it.
            test.Pass(days: 14);
            test.Ask("BossBattle/RequestBossBattleInfo");
            test.Ask("BossBattle/RequestBossBattleInfo", ("IS_READ", true));
        },
        // All that his weeks bring, and the days after them.
        ["bossend"] = test =>
        {
            BossTests.FillTables();
            test._server.Change(account => new[] { Second, Third }.ToList().ForEach(boxer => account.AddBoxer(boxer, account.Now)));
            var boss = BossBattles.BossNow(test._server.Account);
            test._server.Send("BossBattle/RequestBossBattleInfo");
            // Puts the third boxer in the first place before any fight, so that the changed order
            // holds for all three of them.
            test.Ask("BossBattle/RequestBossBattleCharacterSequence", ("CHARACTER_ID", Third), ("CHARACTER_SEQUENCE", 0));
            Fight(eWinnerType.PLAYER);
            (string, object)[] task = [("EVENT_MODE_INDEX", boss), ("MISSION_ID", EventModeTables.BossTask)];
            // The reward of the one task first, and then the one for having done them all, with
            // the same body. Both rest on the victory just above.
            test.Ask("EventMode/RequestEventModeMissionRewardReceive", task);
            test.Ask("EventMode/RequestEventModeAllMissionCompleteRewardReceive", task);
            Fight(eWinnerType.ENEMY);
            // Tickets are given by hand so that the third fight doesn't fail for want of one.
            test._server.Change(account => account.Give(RewardTypes.REWARD_BOSS_BATTLE_TICKET, 3));
            Fight(eWinnerType.PLAYER);
            test.Pass(days: 9);
            test.Ask("BossBattle/RequestBossBattleInfo");
            test.Ask("BossBattle/RequestBossBattleInfo", ("IS_READ", true));
            test.Ask("BossBattle/RequestBossBattleRankingInfo");

            // The damage and the dodges are the same in each fight, and only the knockdowns turn
            // round: 3 to 1 when he wins, 1 to 3 when he loses. Whatever differs between the
            // fights in the file comes from the outcome or from what was kept before.
            void Fight(eWinnerType winner)
            {
                test.Ask("BossBattle/RequestBossBattleStart", ("EVENT_IDX", boss));
                test._server.Now += TimeSpan.FromSeconds(100);
                test.Ask("BossBattle/RequestBossBattleResult", ("EVENT_IDX", boss), ("MISSION_LIST", new[] { EventModeTables.BossTask }), ("BOSS_BATTLE_RESULT", new BossBattleResultAnalytics
                {
                    Event_idx = boss, STAGE = 1, Winner = winner, PLAY_TIME = 100, DP_DAMAGE = 3000, DP_RECEIVE_DAMAGE = 2000, MEGA_DAMAGE = 500, EVADE_HOOK = 1, EVADE_UPPER = 2,
                    EVADE_CLINCH = 3, BOSS_DOWN_COUNT = winner == eWinnerType.PLAYER ? 3 : 1, DOWN_CHARACTER_COUNT = winner == eWinnerType.PLAYER ? 1 : 3,
                }));
            }
        },
        ["clanboss"] = test =>
        {
            var tables = new ClanBossTests();
            tables.FillTables();
            // Has to come before the boss is asked for, as the boss belongs to a clan and not to a
            // player.
            ClanBossTests.Meet(test._server);
            // The boss appears after a number of matches, which is set to 3 before the deed below
            // is reported.
            ConstantTable.Items[ConstantsType.ClanBossAppearPlayCount] = 3;
            test._server.Account.Did(Deed.PlayMatch, 1, (int)MatchType.CHALLENGER);
            (string, object) boss = ("BOSS_IDX", ClanBossTests.Boss);
            test.Ask(ZRServiceAddress.url_requestClanBossInfo);
            test._notes.Hear("after a login", test._server.Send("Game/requestGameData"), "CLANBOSS_INFO");
            test.Ask(ZRServiceAddress.url_requestClanBossStart, boss);
            test._server.Now += TimeSpan.FromSeconds(60);
            test.Ask(ZRServiceAddress.url_requestClanBossResult, ("CLAN_BOSS_RESULT", new ClanBossBattleResultAnalytics
            {
                BOSS_IDX = ClanBossTests.Boss, Winner = eWinnerType.ENEMY, PLAY_TIME = 60, DP_DAMAGE = 4000, BOSS_DOWN_COUNT = 1, DOWN_CHARACTER_COUNT = 1,
            }));
            // Asked twice in a row with the same body, so that the file also tells what a repeated
            // request brings.
            test.Ask(ZRServiceAddress.url_requestClanBossQuickResult, boss);
            test.Ask(ZRServiceAddress.url_requestClanBossQuickResult, boss);
            test.Pass(days: 1);
            test.Ask(ZRServiceAddress.url_requestClanBossReward, boss);
            test.Ask(ZRServiceAddress.url_requestClanBossInfoSimple);
            // Read straight from the world and from the chat of the clan, because these are kept
            // for all its members and not in his own account.
            test._notes.Read("What is kept of him", test._server.Account.Home.World<ClanBossBook>().All[0]);
            test._notes.Read("What the clan reads", test._server.Account.Home.Clans.Of(test._server.Member)!.Chat.All.ConvertAll(line => line.What));
            tables.EmptyTables();
        },
    };

    /// <summary>These change with each week. One kind tells of them.</summary>
    static readonly Dictionary<string, string> _ofWeeks = new()
    {
        [nameof(DivisionSeason)] = "league", [nameof(RoadGifts)] = "league", [nameof(OpenDues)] = "league", [nameof(EventModeRun)] = "event",
    };

    /// <summary>
    /// Joined in one place, so that both tests see the same cases. It has to be static, because
    /// NUnit reads a ValueSource before there is a test to ask.
    /// </summary>
    static IEnumerable<string> Kinds => _kinds.Keys.Concat(_further.Keys);

    /// <summary>
    /// Plays a scenario and compares its notes with the file. A kind from _kinds tells all its
    /// records. One from _further tells only news, and leaves out what _toldBefore names, save for
    /// his possessions and, in the league, his log and profile.
    /// </summary>
    [Test]
    public void APlayerHearsAndKeepsWhatHeDid([ValueSource(nameof(Kinds))] string kind)
    {
        _server.Send("Game/requestGameData");
        // Letters from his first login would otherwise stand in each file, though no match brought
        // them.
        _server.Change(account => account.Change<LetterBox>().Letters.Clear());
        // A record that _ofWeeks names is told only by kinds whose name begins with its owner.
        // DivisionSeason belongs to "league", so "league, searches that cost" tells it and "tag"
        // doesn't. A record without an owner falls back on the kind itself, which always fits.
        bool IsOf(string record) => _records.Contains(record) && kind.StartsWith(_ofWeeks.GetValueOrDefault(record, kind), StringComparison.Ordinal);
        if (_kinds.TryGetValue(kind, out var scenario))
            Play($"matches/{kind}", IsOf, () => scenario(this));
        else
            Play($"matches/{kind}", record => record == nameof(Possessions) || IsOf(record) && !_toldBefore.Contains(record) || IsOfLeague(record), () => _further[kind](this), onlyNews: true);
        // Brings the log and the profile back for kinds that begin with "league", even where
        // _toldBefore would leave them out.
        bool IsOfLeague(string record) => record is nameof(ChallengeLog) or nameof(ProfileData) && kind.StartsWith("league", StringComparison.Ordinal);
    }

    /// <summary>Without those where a new start takes something back: whom he had searched, and another try.</summary>
    static IEnumerable<string> KindsThatGoOn => Kinds.Except(["league, searches that cost", "tag, three boxers"]);

    /// <summary>Each match also has to pay by the levels of both, which say nothing in the files.</summary>
    [Test]
    public void ANewStartTellsTheSame([ValueSource(nameof(KindsThatGoOn))] string kind)
    {
        // Has to be set before the first match, since ComparePay works out the expected gold from
        // the same constants.
        PayForLevels(0.5f);
        var series = TierTable.Instance.GetLeagueUpData(1)!;
        (series.TargetBP_Min, series.TargetBP_Max) = (4000, 4400);
        _server.Send("Game/requestGameData");
        // Looks in _kinds first and then in _further. A name that stands in neither throws there,
        // before anything is played.
        PlayStartingAnew(() => (_kinds.GetValueOrDefault(kind) ?? _further[kind])(this));
    }

    /// <summary>
    /// Turns any record into a sound victory: a knockout in round 1 after 30 seconds, with 80 of
    /// 100 health left. It overwrites these fields in the record it is given and hands the same one
    /// back, so whatever a scenario wants otherwise has to be set afterwards. The opponent's number
    /// isn't touched.
    /// </summary>
    static T Won<T>(T record) where T : MatchAnalytics
    {
        (record.Winner, record.CurrentRoundCount, record.PlayedRoundTime, record.PlayerCurrentHP, record.PlayerMaxHP, record.EnemyMaxHP) = (eWinnerType.PLAYER, 1, 30, 80, 100, 100);
        (record.PlayerAnalytics, record.EnemyAnalytics) = (Boxed(), new() { isKoDown = true });
        return record;
    }

    /// <summary>Each number another one, so that none can stand for its neighbour.</summary>
    static GameResultAttribute Boxed() => new()
    {
        successfulAttacksCount = 45, jabHitCount = 20, hookHitCount = 14, uppercutHitCount = 11, jabFailuresCount = 3, hookFailuresCount = 4, uppercutFailuresCount = 6, FakeCount = 7,
        evadeSuccess = new() { values = [5, 6, 7] }, evadeFail = new() { values = [10, 3, 1] }, clinchEvade = new() { evade_success = 5, evade_fail = 2 },
        evadeAttackCounts = [new() { values = [1, 2, 3] }, new() { values = [4, 5, 6] }, new() { values = [7, 8, 9] }], BreakTimeHpRecoverCount = 2, BreakTimeRageCount = 3,
    };

    /// <summary>
    /// The mirror of Won: he lies on the floor, and the opponent stands with 80 of 100 health after
    /// 9 hits. His own current health isn't set.
    /// </summary>
    static T Lost<T>(T record) where T : MatchAnalytics
    {
        (record.Winner, record.CurrentRoundCount, record.PlayedRoundTime, record.EnemyCurrentHP, record.PlayerMaxHP, record.EnemyMaxHP) = (eWinnerType.ENEMY, 1, 30, 80, 100, 100);
        (record.PlayerAnalytics, record.EnemyAnalytics) = (new() { isKoDown = true }, new() { successfulAttacksCount = 9 });
        return record;
    }

    /// <summary>To the first hour of a phase.</summary>
    void MoveTo(eMasterLeagueState state)
    {
        // Only the phase of getting ready adds 14 days, which leads into the next season and so to
        // a phase that hasn't gone by. The later phases are looked for in the season that holds
        // the present moment, so they must be asked for in order after it.
        _server.Now = new(Calendar.At(SeasonKind.Master, _server.Now.UtcDateTime.AddDays(state == eMasterLeagueState.PRELIMINARY_READY ? 14 : 0)).StartOf(state).AddHours(1), TimeSpan.Zero);
        _server.Login();
    }

    /// <summary>
    /// Asks for an opponent, which puts the answer in the notes as well, and gives back his number.
    /// An answer without PICKED_NPC_DATA, such as a refusal, ends the scenario with an exception.
    /// </summary>
    long Found(string path) => Ask(path).ToObject<MatchUserProfile>("PICKED_NPC_DATA")!.MemberIdx;

    /// <summary>
    /// Sends the start, lets the match last as long as its record says, and sends the result with
    /// the same body plus the filmed record. Where the answer names a result and the opponent has
    /// an account here, the gold is checked too.
    /// </summary>
    void Play(string kind, string start, string end, object? record, params (string, object)[] body)
    {
        Ask($"{kind}/{start}", body);
        // A record that isn't a MatchAnalytics, or none at all, counts as 30 seconds.
        _server.Now += TimeSpan.FromSeconds((record as MatchAnalytics)?.PlayedRoundTime ?? 30);
        // Both are read before the result is sent: it can raise his level and end the running
        // match, and the gold is owed by the level at which he boxed.
        var (level, opponent) = (_server.Account.Get<ProfileData>().Level, _server.Account.Get<RunningMatch>().Opponent);
        var answer = Ask($"{kind}/{end}", record == null ? body : [.. body, ("MATCH_ANALYTICS", ReplayTests.Filmed(record))]);

        // A revenge is begun with the number of a match.
        opponent = answer.ToObject<MatchLogItem>("OWN_MATCH_LOG")?.TARGET_MEMBER_IDX ?? opponent;
        // The gold can be worked out only from a MatchAnalytics, an answer that pays, and an
        // opponent whose level can be read. If one of them is missing, the notes alone have to do.
        if (record is not MatchAnalytics match || !answer.ContainsKey("MATCH_RESULT") || _server.Account.Home.Find(opponent) is not { } other)
            return;

        ComparePay(answer, match, level, other.Get<ProfileData>().Level);
    }

    /// <param name="rate">How much more each level brings by which the opponent is ahead.</param>
    internal static void PayForLevels(float rate)
    {
        // The same rate for both constants, so the result doesn't depend on which of the two a
        // difference in levels falls under. The limit of 99 is set so high that it shouldn't cut
        // the addition short.
        ConstantTable.Items[ConstantsType.additionGoldRatePerLevelUp] = ConstantTable.Items[ConstantsType.additionGoldRatePerOverLevel] = rate;
        ConstantTable.Items[ConstantsType.limitGoldRatePerLevelDiff] = 99;
    }

    /// <summary>
    /// Writes both levels into the record and lets it work out the gold itself, then compares that
    /// with what the server said. The record is changed by this, so it shouldn't be sent again
    /// afterwards.
    /// </summary>
    internal static void ComparePay(JsonData answer, MatchAnalytics record, int own, int other)
    {
        (record.PlayerLevel, record.EnemyLevel) = (own, other);
        // Math.Round takes a half to the even neighbour, so 12.5 is expected as 12 and 13.5 as 14.
        // The server's number has to be rounded in the same way to agree.
        Assert.That((double)answer["MATCH_RESULT"]!["MAX_ACQUISITION_GOLD"]!, Is.EqualTo(Math.Round(record.Analysis().MAX_ACQUISITION_GOLD)), $"level {own} against {other}");
    }
}
