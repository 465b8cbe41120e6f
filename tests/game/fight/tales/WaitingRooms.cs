using Game.Features.Bosses;
using Game.Features.Leagues;
using Game.Features.Leagues.Promotion;
using Game.Features.Matches.Eventleague;
using Game.Features.Matches.Eventmodes;
using Game.Features.Matches.Friendly;
using Game.Features.Matches.Knockout;
using Game.Features.Matches.League;
using Game.Features.Matches.Ranker;
using Game.Features.Matches.Revenge;
using Game.Features.Matches.Sidestories;
using Game.Features.Matches.Social;
using Game.Features.Matches.Tag;

namespace Game.Tests.Fight.Tales;

/// <summary>The ways into the rooms in which matches are prepared.</summary>
/// <param name="told">What the server answers to all.</param>
sealed class WaitingRooms(WholeRing ring, Dictionary<string, object> told)
{
    /// <summary>Whoever waits there, if he is a player.</summary>
    public const long Other = 12;

    const int Own = 1001, Second = 1002, Third = 1003;

    readonly Dictionary<string, object> _told = told;

    /// <summary>Who boxes where it need not be his main boxer.</summary>
    public int sent { get; init; } = Own;

    /// <summary>What the server answers may have to go with it.</summary>
    static readonly Dictionary<string, Action<WaitingRooms>> _ways = new()
    {
        ["league"] = _ => GameManager.Goto(GameSceneType.LeaguePlayerSearch, new() { { PlayerSearchMode.WANTS_FIGHT, true } }),
        ["ranker"] = _ =>
        {
            DivisionLeagueManager.instance.RefreshRankingList(new([new() { MEMBER_IDX = Other, SCORE = 3000, Tierrank = 1 },
                new() { MEMBER_IDX = GameService.memberIdx, SCORE = 1500, Tierrank = 2 }]));
            RankerMatchFightMode.Challenge(Other);
        },
        ["revenge"] = _ => RevengeMatchManager.instance.OnRevengeMatch(new() { MATCH_SN = 5, TARGET_MEMBER_IDX = Other, MemberName = "Gino" }, null),
        ["coins"] = _ => SocialMatchService.PickUser(Other, () => GameManager.ChangeGameMode(GameType.SocialMatchWaitMode)),
        ["friend"] = _ => FriendlyMatchManager.Instance.SendFriendlyMatchPlayerInfo(Other, eFriendlyMatchType.GAME_FRIEND_MATCH, () => GameManager.Goto(GameSceneType.FriendlyMatchWaitMode)),
        ["arcade"] = _ => GameManager.Goto(GameSceneType.ArcadeExhibitionMode),
        ["series"] = _ =>
        {
            LeagueUpManager.Instance.Init(new() { { LeagueUpManager.INTENT_KEY_LEAGUEUP_INFO, new() { tier = 7, expire_date = In(40) } } });
            GameManager.Goto(GameSceneType.LeagueUpMatchReady);
        },
        ["eventleague"] = rooms =>
        {
            var league = EventLeagueManager.instance;
            var npc = ArcadeNpcTable.Instance.GetOpponent(2)!.NpcID;
            rooms._told["EVENT_LEAGUE_INFO"] = new EventLeagueInfo { EventID = 31, EventTItle = "EventLeague_1_Name", EventStartDate = In(-5), EventEndDate = In(30) };
            rooms._told["EVENT_LEAGUE_DIFFICULTY_INFO"] = new[] { new EventLeagueDifficultyInfo { EventID = 31, EventDifficulty = 1, DifficultyName = "EventLeague_Difficulty_1" } };
            rooms._told["EVENT_LEAGUE_NPC"] = new[] { new EventLeagueNpc { EventID = 31, EventDifficulty = 1, EventNpcID = npc, EventNpcOrderNo = 1, RequireAP = 3 } };
            rooms.Visit(nameof(GameType.EventDifficultySelectMode));
            league.SelectNpcId(npc);
            GameManager.ChangeGameMode(GameType.EventWaitMode);
        },
        ["stages"] = _ => EnterStage(EventModeType.EventModeMainTypeA, GameType.EventModeMainTypeAMode),
        ["ladder"] = _ => EnterStage(EventModeType.EventModeMainTypeB, GameType.EventModeWaitTypeBMode, eFightConditionType.UnderGearRarity),
        ["knockout"] = rooms =>
        {
            rooms._told["KNOCKOUT_INFO"] = new KnockOutPlayerInfo { current_character_id = rooms.sent, current_opidx = 3, finish_setting = true };
            rooms._told["KNOCKOUT_PLAYER"] = new[] { new KnockOutGameInfo { character_id = rooms.sent, current_dp = 700, current_rp = 40 } };
            rooms._told["START_ON"] = true;
            KnockoutManager.instance.RequestPlayerInfo(() => KnockoutManager.instance.GoOn(new()));
        },
        ["sidestory"] = _ =>
        {
            var chapter = SubStoryModeTable.Instance.StageGroupDatas.Values.First();
            SubStoryModeManager.instance.Choose(chapter.ID, SubStoryModeTable.Instance.GetSubStoryStageData(chapter.SubStoryStageID[0])!);
            GameManager.ChangeGameMode(GameType.SubStoryModeBattlePreparationMode);
        },
        ["boss"] = _ =>
        {
            var boss = BossBattleTable.Instance.GetBossBattleListDataDict().Keys.First();
            BossBattleManager.instance.Init(new() { { BossBattleManager.BOSS_BATTLE_SEASON, new() { event_idx = boss, end_date = In(60) } },
                { BossBattleManager.BOSS_BATTLE_INFO_LIST, [new() { event_idx = boss, today_play_count = 2 }] } });
            BossBattleManager.instance.SetEntryUserCharacter([.. new[] { Own, Second, Third }.Select((boxer, place) => new BossBattleChacterInfo
                { character_id = boxer, character_sequence = place })]);
            GameManager.ChangeGameMode(GameType.BossBattleCharacterSelectMode);
        },
    };

    public static IEnumerable<string> All => _ways.Keys;

    public void Enter(string room) => _ways[room](this);

    void Visit(string place)
    {
        GameManager.Goto(place);
        ring.Until(() => GameManager.sceneManager is { isDone: true } scenes && scenes.SceneName == place);
        ring.Run(0.5f);
    }

    static void EnterStage(EventModeType kind, GameType room, eFightConditionType condition = eFightConditionType.None)
    {
        var mode = EventModeTable.Items.Values.OrderBy(one => one.EventMode_ID).First(one => one.EventMode_Type == kind);
        EventModeManager.instance.Init(new() { { TagMatchManager.BATTLELABORATORY_LIST, [new()
            { season_id = 10022, mode_type = "EventMode", mode_id = mode.EventMode_ID, season_title = $"EventMode_{mode.EventMode_ID}", start_time = In(-20), end_time = In(30) }] } });
        EventModeManager.instance.SELECTED_EVENTMODE_LIST_INDEX = 10022;
        EventModeManager.instance.SELECTED_STAGENUMBER_IN_GROUP =
            EventModeManager.instance.SELECTED_VIEWMODEL!.CurEventModeNode.StageGroupList.First(stage => stage.FightConditionType == condition).Index;
        GameManager.ChangeGameMode(room);
    }

    static DateTime In(double hours) => CommonUtil.UTCNow.AddHours(hours);
}
