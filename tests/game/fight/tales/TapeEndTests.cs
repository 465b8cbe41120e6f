using Game.Features.Matches.Replay;

namespace Game.Tests.Fight.Tales;

/// <summary>A match leaves two kinds of tapes. Both tell what it told, from whichever corner somebody looks.</summary>
public sealed class TapeEndTests
{
    const string KnockOut = "a knock-out", Points = "points", GivingUp = "giving up";

    const int Anna = 1, Ben = 2, Stranger = 3;

    [TestCase(KnockOut, true)]
    [TestCase(KnockOut, false)]
    [TestCase(Points, true)]
    [TestCase(Points, false)]
    [TestCase(GivingUp, false)]
    public void BothNameTheWinner(string end, bool isWon)
    {
        using var ring = new WholeRing([901], isTaped: true);
        var (winner, loser) = isWon ? (ring.Player, ring.Enemy) : (ring.Enemy, ring.Player);
        ring.Hide();
        ring.Player.Command(CommandID.Jab_L);
        ring.Rest();
        winner.Command(CommandID.Hook_L);
        ring.Rest();
        if (end == KnockOut)
            ring.Fell(loser);
        else if (end == GivingUp)
            GameManager.ForceForgiveGame();
        else
        {
            GameManager.currentRoundCount = RoundSystem.RoundCount;
            GameTime.ContorlRoundTime(GameTime.RoundPlayTime - 1);
        }
        ring.Until(() => !GameManager.playing, 60);

        var places = new[] { ring.Player, ring.Enemy }.Select(boxer => boxer.transform.position).ToArray();
        var (film, tape) = (NewReplayManager.instance.replayData!, JsonMapper.ToJson(ReplayManager.instance.currentRecord));
        foreach (var viewer in new[] { Anna, Ben, Stranger })
        {
            AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { MemberIdx = viewer } } });
            NewReplayManager.instance.SetReplayData(film);
            var player = ring.Watch();
            ring.Until(() => player.isOver, 120);
            if (end != KnockOut && viewer != Ben)
                Assert.That(new[] { ring.Player, ring.Enemy }.Select((boxer, place) => Vector3.Distance(boxer.transform.position, places[place])), Has.All.LessThan(1), "they wait in their corners");
            var said = Said();
            Assert.That((said, FightAgain(ring, tape)), Is.EqualTo(viewer switch
            {
                Stranger => (isWon ? "Anna has won" : "Ben has won", (isWon ? "Anna has won" : "Ben has won", isWon)),
                _ when isWon == (viewer == Anna) => ("Your boxer has won", ("Your boxer has won", true)),
                _ => ("Your boxer has lost", ("Your boxer has lost", false)),
            }), $"viewer {viewer}");
        }
    }

    /// <summary>The match's clock stands while somebody is counted, so the count says when he was up.</summary>
    [Test]
    public void WhoeverFellGetsUpAtTheSameCount()
    {
        using var ring = new WholeRing([901], isTaped: true);
        List<string> match = [], again = [];
        var counts = match;
        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnDownReocveryFinish>(e =>
        {
            if (e.IsUp)
                counts.Add($"{(GameManager.IsPlayer(e.Boxer) ? "player" : "enemy")} {GameManager.downCount}");
        });
        ring.Hide();
        foreach (var (fallen, count) in new[] { (ring.Enemy, 3), (ring.Player, 5), (ring.Enemy, 7) })
        {
            ring.Run(8);
            fallen.curDP = 20;
            fallen.opponent!.Command(CommandID.Hook_L);
            ring.Until(() => fallen.downRecoverySystem!.isRecovering);
            if (fallen == ring.Enemy)
                fallen.downRecoverySystem!.recoveryTime = count;
            else
            {
                ring.Until(() => GameManager.downCount == count);
                fallen.ApplyForceDownRecovery(false, false);
            }
            ring.Until(() => GameManager.rounding);
            ring.Rest();
        }
        ring.Fell(ring.Enemy);
        ring.Until(() => !GameManager.playing, 60);

        counts = again;
        NewReplayManager.instance.SetReplayData(NewReplayManager.instance.replayData!);
        FightAgain(ring, JsonMapper.ToJson(ReplayManager.instance.currentRecord));
        Assert.That((match.Count, again), Is.EqualTo((3, match)));
    }

    /// <returns>What is said at its end, and whether the boxer at the left is honoured.</returns>
    static (string? said, bool isWon) FightAgain(WholeRing ring, string tape)
    {
        Assert.That(ReplayManager.instance.Take(tape));
        ReplayManager.instance.isEndGame = false;
        GameModeManager.instance.Change(GameType.ReplayFightMode);
        GameManager.GetGameMode<ReplayFightMode>()!.Prepare();
        ring.Until(() => ReplayManager.instance.isEndGame, 120);
        var end = (Said(), GameManager.isPlayerWin);
        GameModeManager.instance.Leave();
        return end;
    }

    static string? Said() => SceneObject.FindFirst<UIRoundPanel>()!._exitResult.text;
}
