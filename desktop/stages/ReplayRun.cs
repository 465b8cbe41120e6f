using Engine;

namespace Desktop;

/// <summary>What both had left after a frame, and where they stood.</summary>
public sealed record ShownFrame(Bars Bars, Places Places);

/// <summary>How a record went when it was played.</summary>
/// <param name="Events">In the order in which they were played, each with its frame.</param>
/// <param name="Vain">How often it waited for something that did not come.</param>
public sealed record ReplayResult(IReadOnlyList<(NewReplayEvent Event, ShownFrame Frame)> Events, Bars End, float Seconds, int Vain, Motion Motion);

/// <summary>Plays a record without a window, in a world of its own and as fast as it goes.</summary>
public static class ReplayRun
{
    /// <summary>No record lasts as long.</summary>
    const int MostFrames = 60 * 60 * 15;

    public static ReplayResult Play(string contentFolder, NewReplayData record, float speed = 1)
    {
        using var loop = BoutStage.OpenRing(new() { contentFolder = contentFolder, seed = 1, utcStart = new(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc) });

        GameManager.instance.Init();
        NewReplayManager.instance.SetReplayData(record);
        var mode = new SceneObject("NewReplayMode").Add<NewReplayMode>();
        GameModeManager.instance._gameModes = [mode];
        GameModeManager.instance.Change(GameType.NewReplayMode);
        GameCamera.instance.targetCamera!.sceneObject.active = true;
        mode.StartRoutine(mode.Preload());
        TimeEx.gameSpeedBoostScale = speed;

        var (played, next, start, motion, picture) = (new List<(NewReplayEvent, ShownFrame)>(), 0, 0f, new Motion(), 1);
        for (var frame = 0; frame < MostFrames; frame++)
        {
            loop.Step(BoutRun.Frame);
            if (mode.replayPlayer is not { } player)
                continue;
            if (start == 0 && player.isPlaying)
                start = Clock.time;
            var now = new ShownFrame(Bars.Now, Places.Now);
            for (; next < player.eventIndex; next++)
            {
                played.Add((player.replayEvents[next], now));
                if (player.replayEvents[next] is NewReplayEventPlayerReady or NewReplayEventWander { isCorner: true })
                    picture++;
            }
            motion.Watch(player.isPlaying ? picture : 0);
            if (!player.isOver)
                continue;

            // It would last into the next world.
            TimeEx.gameSpeedBoostScale = TimeEx.DefaultTimeScale;
            return new(played, Bars.Now, Clock.time - start, player.vainPauses, motion);
        }
        throw new InvalidOperationException($"The record does not end; it hangs behind {(played.Count > 0 ? played[^1].Item1 : "its beginning")}.");
    }
}
