using Engine;

namespace Desktop;

/// <summary>Records a bout as older games did, and lets the tape drive two boxers through it once more.</summary>
public static class TapeRun
{
    /// <summary>No bout lasts as long.</summary>
    const int MostFrames = 60 * 60 * 15;

    /// <param name="watch">Called after each frame.</param>
    public static (BoutResult Result, ReplayVideo Tape) Record(string contentFolder, int seed, Corner player, Corner enemy, Action? watch = null)
    {
        ReplayVideo? tape = null;
        var result = BoutRun.Play(contentFolder, seed, player, enemy, watch: () =>
        {
            ReplayManager.instance._possibleGameType = [Rules.Match.MatchType.ARCADE];
            tape = ReplayManager.instance.currentRecord;
            watch?.Invoke();
        });
        return (result, JsonMapper.ToObject<ReplayVideo>(JsonMapper.ToJson(tape))!);
    }

    /// <summary>How it ends this time.</summary>
    public static BoutResult Play(string contentFolder, ReplayVideo tape, Action? watch = null)
    {
        using var loop = BoutStage.OpenRing(new() { contentFolder = contentFolder, seed = 1, utcStart = new(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc) });

        BoutStage.Begin<ReplayFightMode>(_ => ReplayManager.instance.SetReplay(tape));
        var start = Clock.time;
        for (var frame = 0; !ReplayManager.instance.isEndGame; frame++)
        {
            if (frame == MostFrames)
                throw new InvalidOperationException($"The tape does not end; it hangs at {ReplayManager.instance.currentFrame} of {tape.ActionList!.Count}.");
            loop.Step(BoutRun.Frame);
            watch?.Invoke();
        }

        // The end of a tape holds the picture, and the next bout plays in the same program.
        GameManager.ForceResume();
        return new(GameManager.isPlayerWin, GameManager.isKO, GameManager.currentRoundCount, Clock.time - start,
            GameManager.player!.GetDownCount(), GameManager.enemy!.GetDownCount(), 0);
    }
}
