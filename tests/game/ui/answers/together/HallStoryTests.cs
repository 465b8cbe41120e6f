/*
 * Three long tales are played for Anna's account: the arcade ladder, the event league and the boss
 * fights. Each test writes what it needs straight into the account with Change, reloads with
 * ComeAnew or StartAgain, and then walks the screens with Goto and Press. Fights are never boxed;
 * Win and Fight start from a begun match, move the clock and tell the server a made-up result.
 * Listen pages through the dialogue and adds what is said to the shared _lines. The order matters,
 * because each step builds on the progress that the earlier ones left in the account.
 */
using Engine;
using Game.Features.Bosses;
using Game.Features.Matches.Eventleague;
using Game.Features.Matches.Eventmodes;
using Game.Features.Story;
using Game.Features.Story.Telling;
using Game.Match.Result;
using Server;
using Server.Features.Bosses;
using Server.Features.Matches.Arcade;

namespace Game.Tests.UI.Answers.Together;

/// <summary>Those who wait for her in their halls, and what they have to say: the ladder and the bosses.</summary>
public sealed class HallStoryTests : PlayedTogether
{
    static ArcadeNpcTable Ladder => ArcadeNpcTable.Instance;

    [SetUp]
    public void BecomeGood()
    {
        // As a pattern this matches "Item3/" to "Item9/" and "Item" with two digits, such as
        // "Item12/", but not "Item0/" to "Item2/", so the first three entries of a list stay out
        // of it.
        _unread = "Item([3-9]|\\d\\d)/|" + Kit;
        Change(Anna, account =>
        {
            (account.Change<ProfileData>().Level, account.Change<ProfileData>().Score, account.Change<ProfileData>().Gold, account.Change<ProfileData>().Cash) = (31, 1200, 100_000, 5000);
            foreach (var boxer in new[] { Second, Third })
                account.AddBoxer(boxer, account.Now);
        });
    }

    /// <summary>She beats the last one of a tour. He speaks, the next tour opens, and its first one speaks, too. Then she looks back at where she has been, and forward.</summary>
    [ToldIn("together/tour")]
    public void TheEndOfATour()
    {
        // TakeWhile stops at the first opponent of another difficulty, so this is the unbroken run
        // at the start of the ladder, in ladder order. The test needs at least five in it, because
        // of tour[4] below.
        var tour = Enumerable.Range(0, Ladder.opponentCount).Select(place => Ladder.GetOpponent(place)!.NpcID).TakeWhile(npc => Ladder.GetOpponentGroup(npc)!.Difficult == 1).ToArray();
        var berta = Meet("Berta");
        Change(berta.Member, account => account.Change<ArcadeLadder>().Clear((short)tour[4]));
        // Each account has its own FriendBook, so the friendship is written from both sides.
        foreach (var (who, whom) in new[] { (Anna, berta.Member), (berta.Member, Anna) })
            Change(who, account => account.Change<FriendBook>().Befriend(whom));
        // All but the last are cleared directly in the account; only the last goes through the
        // match requests, so that the end of the tour comes about as an answer to a victory.
        HaveBeaten(tour[..^1]);
        Goto("StoryModeListMode");
        Press("Tour2", "_btnOK", "Hall4");
        Beat(tour[^1]);

        // What she was not shown yet waits for her.
        StartAgain();
        Goto("StoryModeListMode");
        Press("Action");
        Listen();
        Press("ok");
        Listen();
        Press("Tour1", "Hall2", "OpponentRow 2", "_prevBtn", "_nextBtn", "about", "ok", "Tour3", "_btnOK");
        Goto("StoryModeListMode");
        Press("Tour1", "told", "_replayButton");
        Listen();
        Press("close");
        StartAgain();

        // Whomever she has looked at since, the way on leads to the one who waits.
        Goto("ArcadeWorldMap");
        Press("Tour1", "Hall2", "OpponentRow 2");
        Goto("StoryModeListMode");
        Press("Action");

        // Behind the last tour there is none.
        var ladder = Enumerable.Range(0, Ladder.opponentCount).Select(place => Ladder.GetOpponent(place)!.NpcID).ToArray();
        HaveBeaten(ladder[..^1]);
        Beat(ladder[^1]);
        StartAgain();
        Listen();
        Press("ok");
        Listen();
        Press("Tour2", "_nextBtn", "Tour3");
        Goto("StoryModeListMode");
        Press("Action");
        GoHome();
    }

    /// <summary>On the ladder of the week each first victory brings a box, and a film another one. What was in them is hers at once.</summary>
    [ToldIn("together/weekladder")]
    public void TheBoxesOfAWeek()
    {
        // Gold would be hers without a word.
        var (boxes, ladder) = (MatchRewardTable.Instance.RewardItemGroup, EventLeagueManager.instance);
        // With the same content in each group, it makes no difference which group a victory draws
        // from.
        foreach (var group in boxes.Keys)
            boxes[group] = boxes[13];
        ComeAnew();
        HaveFilms();
        Goto("EventDifficultySelectMode");
        for (var step = 0; step < 2; step++)
        {
            Do("begins a match", () => ladder.StartGame(_ => { }));
            // The callback of GameResult fills this while Win runs. The popup below reads it with
            // "!", so Win has to come first and has to get an answer.
            MatchResult? worth = null;
            // The three ids are read before Win is entered, so they name the opponent just fought
            // even if the result moves the selection on.
            Win(() => ladder.GameResult((_, match) => worth = match), new EventMatchAnalytics
            {
                EventID = ladder.selectedEventLeagueIdx, EventDifficulty = ladder.selectedEventDifficultyIdx, EventNpcID = ladder.selectedNpcId,
            });
            Do("looks at the box", () => UIPopupUtil.ShowPopup(UIMatchRewardResultPopup.NAME, new()
            {
                { UIMatchRewardResultPopup.SELECTED_REWARD, worth!.winningBonusReward! },
            }));
            Open();
            Do("sees a film", () =>
            {
                // If there is no such button the click is left out and only the frames pass; the
                // step does not fail by itself.
                Find("_buttonRetry")?.Send("OnClick");
                _screens.Step(1, frames: 8);
            });
            Open();
            Press("ok");
        }

        void Open() => Do("opens it", () =>
        {
            Find("_box")?.Send("OnClick");
            _screens.Step(1, frames: 3);
        });
    }

    /// <summary>
    /// Clears the opponents in the account and then reloads, since the client would otherwise go on
    /// with the progress it read before.
    /// </summary>
    void HaveBeaten(params int[] opponents)
    {
        Change(Anna, account => Array.ForEach(opponents, npc => account.Change<ArcadeLadder>().Clear((short)npc)));
        ComeAnew();
    }

    void Beat(int opponent)
    {
        // An opponent without mission data is fought at mission level 0. The ladder's progress is
        // refreshed only in the callback of the result, with what the server says is beaten.
        Do("begins a match", () => ArcadeService.StartGame(opponent, NpcMissionTable.Instance.GetMissionData(Ladder.GetNpcData(opponent)!.NpcMissionID)?.MissionLevel ?? 0, _ => { }));
        Win(() => ArcadeService.GameResult(opponent, (_, _, beaten) => ArcadeProgressManager.instance.RefreshProgress(beaten)),
            new ArcadeMatchAnalytics { NpcID = (short)opponent });
    }

    /// <summary>There is no ring here: it is told as somebody boxes who wins by a knock-out.</summary>
    void Win<T>(Action tell, T match) where T : MatchAnalytics
    {
        // The clock moves before the result is told, so the start of the match lies two minutes
        // back when the server gets it.
        Clock.SkipTime(TimeSpan.FromMinutes(2));
        (match.Winner, match.CurrentRoundCount, match.PlayedRoundTime) = (eWinnerType.PLAYER, 1, 60);
        (match.PlayerCurrentHP, match.PlayerMaxHP, match.EnemyMaxHP) = (50, 100, 100);
        (match.PlayerAnalytics, match.EnemyAnalytics) = (new() { successfulAttacksCount = 9 }, new() { isKoDown = true });
        var home = _server.onRequest!;
        // Only a body with MATCH_ANALYTICS is changed; other requests pass through as they are.
        // The trip through JSON turns the typed match into the form that the handler reads from a
        // body.
        _server.onRequest = (path, body) =>
        {
            if (body.ContainsKey("MATCH_ANALYTICS"))
                body["MATCH_ANALYTICS"] = JsonMapper.ToObject(JsonMapper.ToJson(match));
            return home(path, body);
        };
        Do("wins it", tell);
        // Left in place, this wrapper would sit beneath that of the next match, run after it, and
        // put the old numbers over the new ones.
        _server.onRequest = home;
    }

    /// <summary>To whoever speaks, page by page, until she can go on herself.</summary>
    void Listen()
    {
        // Kept for the whole call, so a line that stays on screen over several pages is noted
        // once.
        var heard = new HashSet<string>();
        // Ends after four rounds in a row without a story. Each page sets quiet back to 0 and the
        // loop then raises it to 1, so after the last page three more silent rounds follow, in
        // which another story can still begin.
        for (var quiet = 0; quiet < 4; quiet++)
        {
            _screens.Step(1, frames: 2);
            Wait();
            for (; UIStorytelling.isPlaying; quiet = 0)
            {
                _screens.Step(1, frames: 4);
                var view = SceneObject.FindFirst<UIStorytelling>()!;
                // HashSet.Add returns false for a line already heard, and so serves as the filter.
                _lines.AddRange(view.sceneObject.AllBelow<StorySpeaker>().Where(speaker => speaker._line.sceneObject.isShown)
                    .Select(speaker => $"  hears '{speaker._line.text}'{LookOf(speaker)}").Where(heard.Add));
                view.OnNextStorytelling();
            }
        }
        Do("goes on", () => { });

        // Finds the shown boxers below this speaker and lists their parts; without one the text is
        // empty. The slash at the end keeps a speaker "1" from also matching "/Speaker 10/".
        static string LookOf(StorySpeaker speaker) =>
            string.Concat(SceneObject.FindAll<Character>().Where(boxer => boxer.sceneObject.isShown
                    && boxer.sceneObject.path.StartsWith($"/Speaker {speaker.sceneObject.name}/", StringComparison.Ordinal))
                .Select(boxer => $", in {string.Join(' ', boxer.GetPartsNames().Where(part => part.Length > 0))}"));
    }

    /// <summary>Her fights of the day are used: tickets bring as many more, and then there are none for sale. She takes what tasks have brought, looks at all stages, and the next boss comes.</summary>
    [ToldIn("together/bossweeks")]
    public void TheWeeksOfABoss()
    {
        Change(Anna, account => account.Change<ProfileData>().Score = 3000);
        ComeAnew();
        NoteAlarms();
        Goto("BossBattleList");
        Press("_fight");
        NoteAlarms();
        Press("difficulty", "_difficultyLevelDropDownListItemArray4", "_difficultyLevelDropDownListItemArray1", "who", "next", "close", "story");
        Listen();
        foreach (var stage in new[] { 1, 2, 3 })
            Fight(stage);
        // Marks the tasks of stages 1 to 5 as done without fighting for them, so that there is
        // something to take at each stage.
        Change(Anna, account => account.Change<BossRun>().Done = [.. Enumerable.Range(1, 5).SelectMany(TasksOf)]);
        ComeAnew();
        Goto("BossBattleList");
        Press("_fight", "missions", "GoalRow", "GoalRow", "GoalRow", "GoalRow", "GoalRow", "_completeButton", "close");
        Press("next");
        Fight(1);
        Goto("BossBattleMain");
        Press("next", "_oneMoreButton", "_priceItem", "_priceItem", "_priceItem", "close");
        foreach (var stage in new[] { 1, 2, 3 })
            Fight(stage);
        Goto("BossBattleMain");
        Press("next", "_oneMoreButton");
        Pass(hours: 24 * 8);
        StartAgain();
        NoteAlarms();
        // 24 * 0.6 is 14.4 hours, which makes 8.6 days since the last fight; the alarms are noted
        // before and after this stretch.
        Pass(hours: 24 * 0.6);
        StartAgain();
        Goto("BossBattleList");
        Press("_practise", "ranking");
        Letters("Anna", Anna);
    }

    /// <summary>
    /// The start request does not name the stage; it is told only with the result, together with
    /// all tasks of that stage as fulfilled. The infos in the answer go back into the manager, so
    /// the next screen shows the new state.
    /// </summary>
    void Fight(int stage)
    {
        Do($"fights at stage {stage}", () => BossBattleService.RequestBossBattleStart(BossBattleManager.CurrentEventModeListIndex, isPracticeMode: false, _ => { }));
        Clock.SkipTime(TimeSpan.FromMinutes(3));
        Do("wins", () => BossBattleService.RequestBossBattleResult(new()
        {
            Event_idx = BossBattleManager.CurrentEventModeListIndex, STAGE = stage, Winner = eWinnerType.PLAYER, PLAY_TIME = 100, DP_DAMAGE = 3000, BOSS_DOWN_COUNT = 3,
        }, isPracticeMode: false, TasksOf(stage), _ => { }, (_, infos, _, _) => BossBattleManager.instance.SetBossBattleInfoDatas(infos)));
    }

    /// <summary>
    /// Reads the event that is current in the client, so CurrentEventModeListIndex must name a
    /// known one; otherwise Find gives null and this throws.
    /// </summary>
    static List<int> TasksOf(int stage) =>
        [.. EventModeManager.instance.Find(BossBattleManager.CurrentEventModeListIndex)!.MissionList.Where(mission => mission.SubCondition == stage).Select(mission => mission.MissionID)];
}
