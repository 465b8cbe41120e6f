using Game.Features.Gear.Sets;
using Game.Features.Matches.Replay;
using Game.Match.Waiting;

namespace Game.Tests.Fight.Tales;

/// <summary>What somebody can do who watches a match, whichever of its two tapes he sees: the file viewer.txt holds it.</summary>
public sealed class ViewerTests
{
    [Test]
    public void EachButtonDoesWhatItSays()
    {
        using var ring = new WholeRing([901], isTaped: true);
        ring.Player.Command(CommandID.Jab_L);
        ring.Rest();
        ring.Run(20);
        ring.Fell(ring.Enemy);
        ring.Until(() => !GameManager.playing, 60);
        var (film, tape, notes) = (NewReplayManager.instance.replayData!, JsonMapper.ToJson(ReplayManager.instance.currentRecord), new BoutNotes(ring, isBrief: true));
        foreach (var isFilm in new[] { true, false })
        {
            if (isFilm)
            {
                NewReplayManager.instance.SetReplayData(film);
                ring.Watch();
            }
            else
            {
                Assert.That(ReplayManager.instance.Take(tape));
                GameModeManager.instance.Change(GameType.ReplayFightMode);
                GameManager.GetGameMode<ReplayFightMode>()!.Prepare();
                ring.Until(() => GameManager.rounding, 60);
            }
            foreach (var button in new[] { "gameSpeedButton", "gameSpeedButton", "gameSpeedButton", "hold", "hold", "side", "side", "capture", "show", "reportButton" })
            {
                notes.Do($"{(isFilm ? "a film" : "a tape")}: {button}", () => ring.Click(button));
                notes.Tell("  from then on", [Now(ring)]);
                UIPopupManager.instance.CurPopup?.OnCancel();
            }
            ring.Run(0.5f);
            notes.Tell("he has nothing to report", [Now(ring)]);
            GameModeManager.instance.Leave();
        }
        notes.Compare("viewer");
    }

    /// <summary>Whoever was beaten at home sees how, and pays it back at once. Who has won, or sees an attack of his own, looks for somebody else.</summary>
    [Test]
    public void AFilmLeadsOn()
    {
        using var ring = WholeRing.OfAnyKind(1001);
        var berta = new MatchUserProfileHub { MemberIdx = WaitingRooms.Other, UserName = "Berta", SCORE = 2500, Character_preset_data = new() { Character_id = 1006, Main = true } };
        Dictionary<string, object> told = new() { ["PICKED_NPC_DATA"] = berta, ["PICKED_DATA"] = berta, ["REVENGE_PLAYER_DATA"] = berta };
        ring.Tell(told);
                ring.Go(GameSceneType.SelectMatchMode);
        new WaitingRooms(ring, told).Enter("revenge");
        ring.Until(() => GameManager.sceneManager!.isDone && GameManager.curGameMode is MatchWaitMode);
        AccountDataManager.ConfigData!.CurrentStamina = GameManager.match!.cost;
        ring.Enter(() => ring.Click("start"));
        ring.Fell(ring.Enemy);
        ring.Leave();
        ring.server.document = JsonMapper.ToJson(NewReplayManager.instance.replayData);
        foreach (var (isWon, way, place) in new[]
        {
            (false, "leave", GameSceneType.DefenseRecordMode), (false, "exitRevenge", GameSceneType.RevengeWaitMode),
            (true, "leaveEnd", GameSceneType.DefenseRecordMode), (true, "exitNext", GameSceneType.LeaguePlayerSearch),
        })
        {
            told["MATCH_LOG_DATA"] = new MatchLogItem[]
            {
                new() { MATCH_SN = 5, MATCH_TYPE = eMatchType.DEFEND_MATCH, WIN = isWon, TARGET_MEMBER_IDX = WaitingRooms.Other, Replay_Url = "https://films/5", MATCH_DATE = CommonUtil.UTCNow },
            };
            ring.Tell(told);
            ring.Go(GameSceneType.DefenseRecordMode);
            ring.Run(1);
            ring.Click("_replayButton");
            ring.Until(() => GameManager.curGameMode is ReplayWaitMode && GameManager.sceneManager!.isDone);
            ring.Run(1);
            ring.Click("start");
            ring.Until(() => GameManager.GetGameMode<NewReplayMode>() is { isLoading: false } && GameManager.sceneManager!.isDone, 60);

            // Nobody has to see both come in.
            ring.Click("_skipButton");
            ring.Until(() => GameManager.GetGameMode<NewReplayMode>()!.replayPlayer!.isPlaying, 1);
            if (way != "leave")
                ring.Until(() => GameManager.GetGameMode<NewReplayMode>()!.replayPlayer!.isOver, 120);
            ring.Click(way);
            ring.Run(1);
            ring.Until(() => GameManager.sceneManager!.isDone);
            Assert.That(GameManager.curSceneName, Is.EqualTo($"{place}"), way);
        }
        GameModeManager.instance.Leave();
    }

    /// <summary>A set of gloves shows its punches one after the other. Whoever has seen enough goes on at once.</summary>
    [TestCase("")]
    [TestCase("skip")]
    [TestCase("the back key")]
    public void ASetShowsItsPunches(string way)
    {
        using var ring = WholeRing.OfAnyKind(1001);
        var (set, seen, isOver) = (GearSetTable.Instance.sortedGearSetList.First(set => set.CutScene.Length > 0), new List<string>(), false);
        ring.Go(GameSceneType.DefenseRecordMode);
        UIOmegaSetPanel.PlayFilm(set, () => isOver = true);
        ring.Until(() => set.Sequences!.Any(SequenceManager.instance.IsPlaying));
        if (way == "the back key")
            ring.Press(Key.Escape);
        else if (way.Length > 0)
            ring.Click(way);
        ring.Until(() =>
        {
            seen.AddRange(set.Sequences!.Where(SequenceManager.instance.IsPlaying).Except(seen));
            return isOver;
        }, way.Length > 0 ? 1 : 60);
        GameModeManager.instance.Leave();
        Assert.That(seen, way.Length > 0 ? Has.Count.LessThan(2) : Is.EqualTo(set.Sequences));
    }

    /// <summary>Whose shoulder he looks over, and how fast it goes.</summary>
    static string Now(WholeRing ring)
    {
        var before = Times();
        ring.Run(1);
        var after = Times();
        return $"behind the {(GameCamera.instance.player == ring.Player.transform ? "player" : "enemy")}, {after - before:0.0} seconds in one";

        static float Times() => GameManager.GetGameMode<NewReplayMode>() != null ? NewReplayTime.totalTime : GameTime.totalTime;
    }
}
