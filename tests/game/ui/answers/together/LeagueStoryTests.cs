using Engine;
using Game.Features.Bosses;
using Game.Features.Houses;
using Game.Features.Leagues;
using Game.Features.Leagues.Promotion;
using Game.Features.Matches.Eventmodes;
using Game.Features.Matches.Knockout;
using Game.Features.Matches.League;
using Game.Features.Matches.Promoter;
using Game.Features.Matches.Ranker;
using Game.Features.Matches.Revenge;
using Game.Features.Matches.Rival;
using Game.Features.Matches.Sidestories;
using Game.Features.Matches.Tag;
using Game.Features.Story;
using Server;
using Server.Features.Matches.Rival;

namespace Game.Tests.UI.Answers.Together;

/// <summary>The leagues and cups, from the first look to what they pay.</summary>
public sealed class LeagueStoryTests : PlayedTogether
{
    eWinnerType _winner;

    [SetUp]
    public void BecomeGood()
    {
        _unread = "(Row|Item)([3-9]|\\d\\d)|/profileIcon|/icon |/stars/star/|/Picture|Roster/|" + Kit;
        Change(Anna, account =>
        {
            (account.Change<ProfileData>().Level, account.Change<ProfileData>().Score, account.Change<ProfileData>().Gold, account.Change<ProfileData>().Cash) = (31, 1200, 100_000, 5000);
            foreach (var boxer in new[] { Second, Third })
                account.AddBoxer(boxer, account.Now);
        });
        ComeAnew();

        // There is no ring here: her matches are told as somebody boxes who wins or loses by a knock-out.
        var home = _server.onRequest!;
        _server.onRequest = (path, body) =>
        {
            if (body["MATCH_ANALYTICS"] is { IsObject: true } told && told.ContainsKey("ENEMY_MEMBER_IDX"))
                body["MATCH_ANALYTICS"] = JsonMapper.ToObject(JsonMapper.ToJson(new ChallengerMatchAnalytics
                {
                    EnemyMemberIdx = (long)told["ENEMY_MEMBER_IDX"]!, Winner = _winner, CurrentRoundCount = 1, PlayedRoundTime = 60, PlayerCurrentHP = 50, PlayerMaxHP = 100, EnemyMaxHP = 100,
                    PlayerAnalytics = new() { successfulAttacksCount = 9, isKoDown = _winner == eWinnerType.ENEMY }, EnemyAnalytics = new() { isKoDown = _winner == eWinnerType.PLAYER },
                }));
            return home(path, body);
        };
    }

    /// <summary>She fights for a place among rivals of the gym and then in a group, and each time the next season begins.</summary>
    [ToldIn("together/rivals")]
    public void Rivals()
    {
        var league = RivalLeagueManager.Instance;
        foreach (var grade in new[] { 4, 5 })
        {
            Change(Anna, account => account.Change<RivalRun>().Grade = grade);
            ComeAnew();
            Goto("RivalGameTargetSelect");
            Press("_fightButton", "Action", "save");
            Goto("RivalGameTargetSelect");
            foreach (var row in new[] { 2, 3 })
            {
                Press($"RivalTargetRow {row}", "_fightButton", "confirm");
                Pass(hours: 0.05);
                Do("wins", () => league.SendRivalMatchResult((_, _, _, _) => { }));
                ComeFromTheMatch();
            }
            ComeFromTheMatch();
            Press("compare", "close", "rewards", "close");
            Do("wants to begin anew", () => UIRivalGameOneCycleResetGuidePopup.Show(() => { }));
            Press("_priceItem", "offer0/price", "close");
            var price = ((UIRivalGameOneCycleResetGuidePopup)_screens.popups.CurPopup!)._priceItem;
            Assert.That(price.labelAmount!.sceneObject.GetBelow<UILabel>()!.color, Is.Not.EqualTo(price.tooDear), "she has a ticket now");
            Press("_priceItem");
            Goto("RivalLeagueMemberList");
            Goto("SubStoryMode");
            Pass(hours: 24 * 7);
            ComeAnew();
            Do("hears of the season", league.ShowLeagueClosedAndStartPopup);
            Press("ok", "ok");
        }

        void ComeFromTheMatch()
        {
            Goto("KnockoutMode");
            Do("comes from the match", league.BackFromMatch);
        }
    }

    /// <summary>Five opponents are beaten. The sixth one is too strong for two of her boxers, and the seventh for the last. She pays for another run.</summary>
    [ToldIn("together/knockout")]
    public void Knockout()
    {
        var cup = KnockoutManager.instance;
        Pass(hours: 24);
        ComeAnew();
        Goto("KnockoutMode");
        Press("likeButton", "likeButton", "gifts", "close", "Action", "noWind", "_okButton");
        foreach (var (boxer, winner) in Enumerable.Repeat((1001, eWinnerType.PLAYER), 5)
            .Concat([(1001, eWinnerType.ENEMY), (Second, eWinnerType.ENEMY), (Third, eWinnerType.PLAYER), (Third, eWinnerType.ENEMY)]))
        {
            if (boxer != cup.CurrentCharacterID)
                Do($"takes {boxer}", () => cup.RequestSelectCharacter(boxer, null));
            Do("sees who waits", () => cup.RequestMatchInfo(null));
            Do("begins", () => cup.RequestMatchStart(_ => { }));
            Pass(hours: 0.05);
            var brought = "";
            Do(winner == eWinnerType.PLAYER ? "wins" : "loses", () => cup.RequestMatchResult(new()
            {
                Winner = winner, PlayedRoundTime = 60, EnemyMemberIdx = cup.pickedNpcData!.MemberIdx, PLAYER_CURRENT_DP = 700, PLAYER_CURRENT_RP = 40, my_character_id = boxer,
                    PLAYER_HAS_LANDED = true,
            }, (_, _, _, _, onTheWay, forVictory, points, bonus) =>
                brought = $"  on the way {Text(onTheWay)}, for the victory {Text(forVictory)}, {points} points, {bonus} more"));
            _lines.Add(brought);
            NoteBadges();
            Goto("KnockoutInfoMode");
        }
        Goto("KnockoutMode");
        Press("Action", "retryBtn", "priceItem", "Action", "_okButton");
        Pass(hours: 24 * 7);
        ComeAnew();
        Goto("KnockoutMode");

        static string Text(List<RewardItem> gifts) => string.Join(' ', gifts.Select(gift => $"{gift.TYPE} {gift.ID} {gift.VALUE}"));
    }

    /// <summary>Her servant bets on how she wins. She takes the bolder bet, changes her mind, and gets her share; then he has nothing more to offer on that day.</summary>
    [ToldIn("together/bet")]
    public void Bet()
    {
        Change(Anna, account => account.Give(new RewardItem(RewardTypes.REWARD_SUPERRICH, 30001, 1), account.Now));
        ComeAnew();
        Search();
        Press("Bold");
        StepBack();
        Change(Anna, account => (account.Change<ProfileData>().Gold, account.Change<ProfileData>().Cash) = (0, 100));
        ComeAnew();
        Press("Bold", "action");
        StepBack();
        Press("Careful");
        Do("begins", () => MatchService.StartGame(_ => { }));
        Pass(hours: 0.05);
        Do("wins", () => MatchService.GameResult(0, (_, _, _) => { }));
        _lines.Add($"  {SuperrichMissionManager.instance.Outcome}");
        Search();

        // Somebody whom she hires now still bets today.
        Change(Anna, account => account.Give(new RewardItem(RewardTypes.REWARD_SUPERRICH, 30002, 1), account.Now));
        ComeAnew();
        _lines.Add($"  {StaffBetRow.Left}");

        void StepBack()
        {
            Do("steps back", () => SuperrichMissionManager.instance.ResetMission(() => { }));
            Do("asks again", () => UISuperRichMissionPopup.Show(() => { }));
        }

        void Search()
        {
            Do("looks for an opponent", () => MatchService.RequestMatchPlayer(OpponentSearchType.Default, (_, found) => GameManager.searchedPlayerData = found));
            Do("asks who bets", () => UISuperRichMissionPopup.Show(() => { }));
        }
    }

    /// <summary>A victory leads to a series of matches. Who has fought there can't do so again, and whoever gives up stands lower.</summary>
    [ToldIn("together/rising")]
    public void Rising()
    {
        var series = LeagueUpManager.Instance;
        _unread += "|equipmentAndSkillView|notownedUI";
        Change(Anna, account => account.Change<ProfileData>().Score = TierTable.Instance.GetLeagueUpData(5)!.EventScore - 1);
        ComeAnew();
        Do("looks for an opponent", () => MatchService.RequestMatchPlayer(OpponentSearchType.Default, (_, found) => GameManager.searchedPlayerData = found));
        Do("begins", () => MatchService.StartGame(_ => { }));
        Pass(hours: 0.05);
        Do("wins", () => MatchService.GameResult(0, (_, _, _) => Game.Features.Missions.Deeds.MatchDone(MatchType.CHALLENGER)));
        _lines.Add($"  a series waits for her: {series.IS_PLAYING}");
        _winner = eWinnerType.ENEMY;
        foreach (var (time, button) in new[]
        {
            ("comes to the league", "close"), ("comes once more", ""), ("comes after a new start", "later"), ("comes after another one", ""), ("comes the next day", "close"),
        })
        {
            if (time.EndsWith("day", StringComparison.Ordinal))
                Pass(hours: 24);
            if (!time.Contains("league") && !time.Contains("more"))
                ComeAnew();
            Do(time, series.CanPlayLeagueUpMatch);
            if (button.Length > 0)
                Press(button);
        }
        GameManager.enemy = new SceneObject("Enemy").Add<Character>();
        Do("wants it", series.Open);
        Press("fight");
        Press("_scrollView/1001", "_playerInfo/gear", "Boxer1003/changeButton", "close");
        Do("begins", () => series.Send_LeagueUpMatchStart(_ => { }));
        Pass(hours: 0.05);
        Do("loses", () => series.Send_LeagueUpMatchResult((_, _, _) => Game.Features.Missions.Deeds.MatchDone(MatchType.LEAGUEUP)));
        Do("looks at the next match", () => series.Send_LeagueUpMatchUserData(score => GameManager.Goto("LeagueUpMatchReady", new() { { LeagueUpManager.INTENT_KEY_GET_SCORE, score } })));
        Press("_scrollView/1001", "_scrollView/1002", "_scrollView/1003", "giveUp", "giveUp");
        _lines.Add($"  her group knows of {DivisionLeagueManager.instance.curRanking?.MyData?.SCORE} star points");
    }

    /// <summary>However often her boxers have swapped their gear for a series, at home each wears his own again, after the next series too.</summary>
    [Test]
    public void Loans()
    {
        Change(Anna, account => account.Change<Boxers>().GearSlots = [.. new[] { 1001, Second, Third }.Select((boxer, place) => new GearSlotItem
        {
            Character_id = boxer, SlotIdx = (byte)GearSlotType.GLOVE_SLOT1, MainSlot = true,
            GloveSn = account.Change<Bag>().Add(NewGear.Make(30703 + (100 * place))).sn,
        })]);
        ComeAnew();
        var own = Worn();
        for (var series = 0; series < 2; series++)
        {
            foreach (var (boxer, other) in new[] { (1001, Third), (Second, 1001) })
            {
                GearLoans.Offer(boxer, () => { });
                Wait();
                Press($"Boxer{other}/changeButton", "close");
            }
            Assert.That(Worn(), Is.Not.EqualTo(own));
            Do("comes home", GearLoans.GiveBack);
            Assert.That(Worn(), Is.EqualTo(own));
        }

        static string Worn() => string.Join(", ", from boxer in new[] { 1001, Second, Third }
            from gear in AccountDataManager.UserData!.GetCharacterData(boxer)!.EquippedGearItemDict
            select $"{boxer} wears {gear.Value?.sn} as {gear.Key}");
    }

    /// <summary>A season of the masters from its vote to the next one.</summary>
    [ToldIn("together/masters")]
    public void Masters()
    {
        Change(Anna, account => account.Change<RivalRun>().Grade = RivalLeagueTable.Instance.MasterGrade);
        Pass(hours: 24 * 13);
        Afford(gold: 0);
        Goto("MasterLeagueHub");
        Press("votes", "one", "_predictionPriceItem", "action", "close");
        Afford(gold: 5000);
        foreach (var days in new[] { 0, 2, 6, 2, 4 })
        {
            Pass(hours: 24 * days);
            ComeAnew();
            Goto("MasterLeagueHub");
            Press("votes", "one", "_predictionPriceItem", "close", "_masterLeagueButton", "next", "_fightButton");
        }
        Goto("MasterLeagueHub");
        Press("votes", "_lastWeek", "_btnResult", "ok", "finalTab", "_lastWeek", "_btnResult", "ok", "infoTab");

        void Afford(int gold)
        {
            Change(Anna, account => (account.Change<ProfileData>().Gold, account.Change<ProfileData>().Cash) = (gold, 100));
            ComeAnew();
        }
    }

    /// <summary>She skips two stages of a ladder, and the host makes them dearer.</summary>
    [ToldIn("together/ladders")]
    public void Ladders()
    {
        Pass(hours: 24 * 14);
        ComeAnew();
        Goto("EventModeList");
        Press("item0", "_skipStageButton", "buttonOk", "_skipStageButton", "buttonOk");
        var stages = EventModeCharacterDataTable.Instance.GetEventMode_StageGroupList(EventModeManager.instance.SELECTED_VIEWMODEL!.StageGroupID);
        stages.ForEach(stage => stage.SkipLevelPriceValue *= 2);
        Goto("EventModeList");
        Press("item0", "_skipStageButton");
        stages.ForEach(stage => stage.SkipLevelPriceValue /= 2);
    }

    /// <summary>
    /// She bets on the round in which a match of the cup ends. One bet is all she has. Whom she had in mind for one match she has to choose anew for the next.
    /// </summary>
    [ToldIn("together/cup")]
    public void Cup()
    {
        Goto("TournamentWait");
        Press("more", "ballot/two", "round2", "round1", "close", "more", "close", "ballot/two");
        foreach (var hours in new[] { 3.5, 7 })
        {
            Pass(hours);
            Press("_predictionPriceItem", "ballot/two", "_predictionPriceItem");
        }
    }

    /// <summary>She buys challenges for as long as the day allows it, and sees each time how many she has.</summary>
    [ToldIn("together/challenges")]
    public void Challenges()
    {
        _unread = "/target\\d/|" + _unread;
        Do("looks at her group", UIGroupMatchPopup.Show);
        for (var bought = 0; bought <= GameCustomTable.Instance.GetRankerMatchPointUseMax(); bought++)
            Press("purchase", "pay", "_btnOK");
    }

    /// <summary>Whom she has challenged rests until her own midnight, wherever she lives. Her group says so for as long as the server refuses him.</summary>
    /// <param name="hour">Of the server, which has another date then.</param>
    [TestCase(-10, 6)]
    [TestCase(0, 18)]
    [TestCase(10, 18)]
    public void OneChallengeADay(int hoursFromHere, int hour)
    {
        Change(Anna, account => (account.Change<ProfileData>().TimeZone, account.Change<ProfileData>().RankerMatchPoint) = (60 * hoursFromHere, 99));
        Pass((hour + 12) % 24);
        ComeAnew();
        Goto("LeaderBoardMode");
        var ranking = DivisionLeagueManager.instance.curRanking!;
        var ranker = Enumerable.Range(1, 5).Select(place => ranking[ranking.MyRank - 1 - place]!.MEMBER_IDX)
            .First(member => WhyNot(member) == ExceptionCodes.SUCCESS);
        Do("begins", () => RankerMatchService.RequestGameStart(_ => { }));
        Pass(hours: 0.05);
        Do("wins", () => RankerMatchService.RequestGameResult(0, (_, _, _) => { }));
        List<bool> rests = [];
        for (var hours = 0; hours < 24; hours += 2)
        {
            rests.Add(RevengeMatchManager.instance.isTodayAttacked(ranker, eModeType.RANKER_MODE));
            Assert.That(WhyNot(ranker) == ExceptionCodes.MATCH_ALREADY_FIGHT_USER, Is.EqualTo(rests[^1]), $"after {hours} hours");
            Pass(hours: 2);
        }
        Assert.That(rests, Has.Member(true).And.Member(false));

        ExceptionCodes WhyNot(long member)
        {
            var reason = ExceptionCodes.SUCCESS;
            RankerMatchService.PickUser(member, (result, found) => (reason, GameManager.searchedPlayerData) = ((ExceptionCodes)result.errorCode, found));
            Wait();
            return reason;
        }
    }

    /// <summary>The line breaks while she reads the rankings: what she has read stays.</summary>
    [ToldIn("together/rankings")]
    public void Rankings()
    {
        Goto("LeaderBoardMode");
        Press("Gold");
        var real = _server.onRequest;
        _server.onRequest = (_, _) => """{ "RESULT": 7 }""";
        Press("Group", "_btnOK", "Gold", "_btnOK");
        var league = DivisionLeagueManager.instance;
        _lines.Add($"  is in tier {league.myTierGrade} behind {league.Next?.USER_NAME}, and number {league.myTopRanking?.TODAY_RANK} of all");
        _server.onRequest = real;
        Press("RivalTab", "MasterTab", "KnockOutTab", "LeagueTab");
    }

    /// <summary>Her boxer has the sponsor, and another one pays to get in. A film raises the purse once. Somebody whom the promoter has found waits only for a while, and then the promoter rests.</summary>
    [ToldIn("together/arranged")]
    public void Arranged()
    {
        Change(Anna, account =>
        {
            var match = account.Change<PromoterMatchInfo>();
            (match.State, match.MatchLimitTime, match.EnemyMemberIdx) = (MatchState.Complete, account.Now.AddHours(5), 20060);
            var row = PromoterMatchTable.Instance.GetPromoterMatchData(match.MatchId)!;
            account.Change<Boxers>().Main!.equip_vipid = row.EntryTerms_Type;
            account.Change<PlayerVip>().Set(row.EntryTerms_Type, row.EntryTerms_Value, 0, 0);
        });
        ComeAnew();
        HaveFilms();
        ReadPoster();
        Press("changeBoxer", "1002", "confirm");
        Do("sees a film", () => _screens.Step(1, frames: 8));
        foreach (var hours in new[] { 4.5, 1.5, 20, 20 })
        {
            Do($"waits {hours} h", () => _screens.Step((float)hours * 3600));
            _lines.Add($"  {PromoterMatchManager.instance.State}");
            if (PromoterMatchManager.instance.State == MatchState.Complete)
                ReadPoster();
        }

        void ReadPoster()
        {
            Do("reads the poster", () => UIPopupUtil.ShowPopup(UIPromoterMatchPopup.NAME, UIPromoterMatchPopup.Create(() => { })));
            Press("adButton");
        }
    }

    /// <summary>What she has seen is news no longer.</summary>
    [ToldIn("together/events")]
    public void Events()
    {
        _unread = "EventAttendPanel|EventMissionPanel|EventWebNoticePanel";
        foreach (var days in new[] { 0, 1, 6 })
        {
            Pass(hours: 24 * days);
            ComeAnew();
            _lines.Add($"  something new: {EventManager.instance.HasNewEvent}");
            Do("looks at events", () => UIPopupUtil.ShowPopup("EventPopup"));
            Press("Ticket", "NoticeBorad", "WebImage", "close");
            ComeAnew();
            _lines.Add($"  something new: {EventManager.instance.HasNewEvent}");
        }
    }

    /// <summary>She wins the first fight of a story, goes there again until she has all its stars, and takes what they bring. The next one is for a boxer whom she does not have.</summary>
    [ToldIn("together/sidestory")]
    public void SideStory()
    {
        var story = SubStoryModeManager.instance;
        var (first, second) = (SubStoryModeTable.Instance.GetSubStoryStageData(101)!, SubStoryModeTable.Instance.GetSubStoryStageData(102)!);

        // What is said before a fight would cover all that she reads.
        StorytellingManager.SaveStorytellingData(first.StoryTellingEnterID);
        StorytellingManager.SaveStorytellingData(second.StoryTellingEnterID);
        Goto("SubStoryMode");
        Press("Two", "_go", "StoryChapterCard 2", "_go", "StoryChapterCard", "_go");
        Win(stars: 1);
        Goto("SubStoryMode");
        Press("One", "_go");
        Win(stars: 1);
        Goto("SubStoryMode");
        Press("_go");
        Win(stars: 3);
        (second.RuleType, second.RuleValue) = (eRuleType.FixedCharacter, 1039);
        Goto("SubStoryMode");
        Press("Two", "_go");
        Press("Gift1", "Gift1", "Gift2");

        void Win(int stars)
        {
            Do("begins", () => SubStoryModeService.RequestGameStart(story.CurrentStageGroupID, story.CurrentStageID, (_, _) => { }));
            Pass(hours: 0.05);
            Do($"wins with {stars} of 3 stars", () => SubStoryModeService.RequestGameResult(story.CurrentStageGroupID, story.CurrentStageID, story.CurrentStage!.StageMissionID[..stars],
                (_, all) => story.RefreshMissionProgressInfoContainer(all)));
        }
    }

    /// <summary>Three of her boxers against a boss.</summary>
    [ToldIn("together/bosses")]
    public void Bosses()
    {
        Goto("BossBattleList");
        Press("_fight", "missions", "close", "next", "_entryCharacterInfo0", "1003", "confirm");
        Do("begins", () => BossBattleService.RequestBossBattleStart(BossBattleManager.CurrentEventModeListIndex, isPracticeMode: false, _ => { }));
        Pass(hours: 0.05);
        Do("wins", () => BossBattleService.RequestBossBattleResult(new()
        {
            Event_idx = BossBattleManager.CurrentEventModeListIndex, STAGE = 1, Winner = eWinnerType.PLAYER, PLAY_TIME = 100, DP_DAMAGE = 3000, BOSS_DOWN_COUNT = 3,
        }, isPracticeMode: false, null, _ => { }, (_, infos, _, _) => BossBattleManager.instance.SetBossBattleInfoDatas(infos)));
        Goto("BossBattleMain");
        Press("ranking");
    }

    /// <summary>Two of her boxers take turns. She takes the box of her run, then another one without a fight, and a week later what her place brings.</summary>
    [ToldIn("together/turns")]
    public void Turns()
    {
        var turns = TagMatchManager.instance;
        UIManager.instance.InitForGame();
        Pass(hours: 24);
        ComeAnew();
        Goto("BattleLaboratoryTagMatchMain");
        Do("begins", () => turns.RequestGameStart(_ => { }));
        Pass(hours: 0.02);
        Do("falls", () => TagMatchService.RequestGameResult(new()
        {
            SeasonID = turns.FindShown()!.season_id, PlayedRoundTime = 60, Winner = eWinnerType.ENEMY, BASIC_ATTACK_HIT_SCORE = 25_000, MEGA_HIT_SCORE = 20, EVASION_SCORE = 30, GAME_TIME_SCORE = 4,
            HP_SCORE = 5, PlayerAnalytics = new() { successfulAttacksCount = 9 },
        }, 3, _ => { }, (_, _) => { }));
        Do("takes the box", new SceneObject("TagMatchResultMode").Add<TagMatchResultMode>().Next);
        Goto("SubStoryMode");
        Goto("BattleLaboratoryTagMatchMain");
        Press("gifts", "close", "sweep", "take");
        Goto("SubStoryMode");

        // She has not closed the game since.
        Pass(hours: 24 * 7);
        Goto("BattleLaboratoryList");
        Press("ok");
        Goto("BattleLaboratoryTagMatchMain");
    }
}
