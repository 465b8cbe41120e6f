using Game.Features.Matches.Promoter;
using Game.Features.Matches.Replay;
using static Rules.Fight.CommandID;

namespace Game.Tests.Fight.Tales;

/// <summary>Who watches a match sees what happened in it.</summary>
public sealed class TapeTests
{
    /// <summary>Seconds between two looks at it.</summary>
    const float Scene = 5;

    [Test]
    public void ATapeShowsTheMatch()
    {
        using var ring = new WholeRing([901], isTaped: true);
        foreach (var (key, blow) in new[] { (Key.A, Hook_R), (Key.E, Jab_L), (Key.Z, Uppercut_L) })
        {
            ring.Press(key);
            ring.Rest();
            ring.Enemy.Command(blow);
            ring.Run(0.1f);
            ring.Rest();
        }
        ring.Player.AddRageGuage(1);
        ring.Press(Key.Space);
        ring.Until(() => !ring.Player.IsPlayingMegaPunch && GameManager.rounding);
        ring.Rest();
        ring.Until(() => GameManager.breakTimeSystem!.Processing, 80);
        ring.Click("health/buttonCash");
        ring.Until(() => GameManager.rounding);
        ring.Player.Groggy();
        ring.Rest();
        ring.Player.curDP = 20;
        ring.Enemy.Command(Hook_L);
        ring.Until(() => ring.Player.downRecoverySystem!.isRecovering);
        for (var tap = 0; tap < 80 && !GameManager.rounding; tap++)
        {
            ring.Press(Key.Space);
            ring.Run(0.1f);
        }
        Win(ring);

        var match = new MatchLogItem { TARGET_MEMBER_IDX = 2, MATCH_SN = 7, MODE_TYPE = eModeType.CHALLENGE_MODE, WIN = true };
        typeof(NewReplayManager).GetProperty(nameof(NewReplayManager._currentLogItem))!.SetValue(NewReplayManager.instance, match);
        AccountDataManager.ConfigData!.CrackerReportCount = 3;
        var tape = ring.Watch();
        var notes = new BoutNotes(ring);
        for (var scene = 0; !tape.isOver && scene < 40; scene++)
            notes.Do($"after {Scene * scene:0} seconds", () => ring.Run(Scene));
        foreach (var step in new[] { "he thinks that the other has cheated", "he says so" })
            notes.Do(step, () =>
            {
                if (UIPopupManager.instance.CurPopup is { } popup)
                    popup.OnOK();
                else
                    ring.Click("reportEnd");
                ring.Run(1);
            });
        GameModeManager.instance.Leave();
        notes.Tell("he has gone", [Left()]);
        notes.Compare("tape");
    }

    /// <summary>How much it still holds, and for how long.</summary>
    [Test]
    public void ATapeShowsArmour()
    {
        using var ring = new WholeRing([903], isTaped: true);
        ring.Player.AddRageGuage(1);
        ring.Press(Key.Space);
        ring.Until(() => GameManager.rounding && ring.Player.IsPlayingMegaPunch);
        foreach (var blow in new[] { Jab_L, Hook_R })
        {
            ring.Enemy.Command(blow);
            ring.Run(1);
        }
        ring.Until(() => !ring.Player.IsPlayingMegaPunch);
        Win(ring);
        var tape = ring.Watch();
        var notes = new BoutNotes(ring);
        for (var scene = 0; !tape.isOver && scene < 40; scene++)
            notes.Do($"after {scene} seconds", () => ring.Run(1));
        notes.Compare("armourtape");
    }

    /// <summary>What a tape leaves in the ring.</summary>
    static string Left() => $"a match {(GameManager.playing ? "goes on" : "is over")}, time runs {Clock.scale * TimeEx.gameSpeedBoostScale:0.##} times as fast";

    static void Win(WholeRing ring)
    {
        ring.Rest();
        ring.Enemy.curDP = 20;
        ring.Press(Key.C);
        ring.Until(() => ring.Enemy.downRecoverySystem!.isRecovering);
        ring.Enemy.downRecoverySystem!.recoveryTime = 20;
        ring.Until(() => !GameManager.playing);
    }

    /// <summary>Rankers, friends and the promoter's people are seen in another kind of record, which fights the match again.</summary>
    [Test]
    public void ATapeIsFoughtAgain()
    {
        using var ring = WholeRing.OfAnyKind(1001);
        ring.Tell(("PICKED_NPC_DATA", new MatchUserProfileHub { MemberIdx = 12, UserName = "Gino", SCORE = 3000, Character_preset_data = new() { Character_id = 1004, Main = true } }));
        PromoterMatchManager.instance.Set(new() { State = MatchState.Complete, MatchId = PromoterMatchTable.Items.Keys.Min() });
        ring.Run(0.5f);
        ring.Enter(PromoterMatchFightMode.Enter);
        foreach (var (key, blow) in new[] { (Key.A, Hook_R), (Key.E, Jab_L), (Key.Z, Uppercut_L) })
        {
            ring.Press(key);
            ring.Rest();
            ring.Enemy.Command(blow);
            ring.Rest();
        }
        ring.Hold(Key.Down);
        ring.Enemy.Command(Hook_L);
        ring.Run(1.5f);
        ring.Release(Key.Down);
        ring.Rest();
        ring.Enemy.Command(Hook_L);
        ring.Run(0.35f);
        ring.Press(Key.Right);
        ring.Rest();
        ring.Enemy.Groggy();
        ring.Rest();
        ring.Player.ClinchEnable();
        ring.Press(Key.Up);
        ring.Run(0.5f);
        ring.Rest();
        ring.Player.AddRageGuage(1);
        ring.Press(Key.Space);
        ring.Until(() => !ring.Player.IsPlayingMegaPunch && GameManager.rounding);
        ring.Rest();
        ring.Until(() => GameManager.currentRoundCount == 2 && GameManager.rounding, 90);
        ring.Fell(ring.Enemy);
        ring.Leave();

        Assert.That(ReplayManager.instance.Take(JsonMapper.ToJson(ReplayManager.instance.currentRecord)));
        NewReplayManager.instance.OpenWaitingRoom();
        ring.Until(() => GameManager.sceneManager!.isDone && GameManager.curGameMode is ReplayWaitMode);
        ring.Enter(() => ring.Click("start"));
        var notes = new BoutNotes(ring);
        for (var scene = 0; !ReplayManager.instance.isEndGame && scene < 40; scene++)
            notes.Do($"after {Scene * scene:0} seconds", () => ring.Run(Scene));
        GameManager.GetGameMode<ReplayFightMode>()!.Back();
        ring.Run(2);
        notes.Tell("he has gone", [$"{GameManager.curSceneName}, {Left()}"]);
        GameModeManager.instance.Leave();
        notes.Compare("oldtape");
    }
}
