using Game.Features.Matches.Replay;

namespace Game.Tests.Fight.Tales;

/// <summary>A match leaves two kinds of tapes. Both end as it did, from whichever corner somebody looks.</summary>
public sealed class TapeEndTests
{
    const string KnockOut = "a knock-out", Points = "points", GivingUp = "giving up";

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

        var (film, tape) = (NewReplayManager.instance.replayData!, JsonMapper.ToJson(ReplayManager.instance.currentRecord));
        List<string> said = [];
        foreach (var viewer in new[] { 1, 2, 3 })
        {
            AccountDataManager.instance.Init(new Intent { { AccountDataManager.USER_DATA, new ProfileData { MemberIdx = viewer } } });
            NewReplayManager.instance.SetReplayData(film);
            var player = ring.Watch();
            ring.Until(() => player.isOver, 120);
            said.Add(SceneObject.FindFirst<UIRoundPanel>()!._exitResult.text!);
            Assert.That(ReplayManager.instance.Take(tape));
            GameModeManager.instance.Change(GameType.ReplayFightMode);
            GameManager.GetGameMode<ReplayFightMode>()!.Prepare();
            ring.Until(() => ReplayManager.instance.isEndGame, 120);
            said.Add(SceneObject.FindFirst<UIRoundPanel>()!._exitResult.text!);
        }
        var (own, other) = isWon ? ("won", "lost") : ("lost", "won");
        var name = isWon ? "Anna has won" : "Ben has won";
        Assert.That(said, Is.EqualTo(new[] { $"Your boxer has {own}", $"Your boxer has {own}", $"Your boxer has {other}", $"Your boxer has {other}", name, name }));
    }
}
