using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>How a bout went. Counts of knock-downs are those that each boxer suffered.</summary>
/// <param name="Fingerprint">Over both boxers at every tick: two runs that differ anywhere differ here.</param>
public sealed record BoutResult(bool PlayerWins, bool IsKnockOut, int Rounds, float Seconds, int PlayerDowns, int EnemyDowns, ulong Fingerprint);

/// <summary>Plays one bout between two computer boxers from the walk-in to the decision, in a world of its own and as fast as it goes.</summary>
public static class BoutRun
{
    public const float Frame = 1 / 60f;

    /// <summary>No bout lasts as long.</summary>
    const int MostFrames = 60 * 60 * 15;

    /// <param name="contentFolder">The built content.</param>
    /// <param name="draws">In a window, for who wants to see whether that changes anything.</param>
    /// <param name="seconds">Ends it early, with how things stand.</param>
    /// <param name="watch">Called after each frame.</param>
    public static BoutResult Play(
        string contentFolder, int seed, Corner player, Corner enemy, bool draws = false, float seconds = float.PositiveInfinity, Action? watch = null) =>
        Play(contentFolder, () => (player, enemy), seed, draws, seconds, watch);

    /// <inheritdoc cref="Play(string, int, Corner, Corner, bool, float, Action?)"/>
    /// <param name="corners">Asked once the tables are there.</param>
    /// <param name="keepsRecord">So that it can be watched again.</param>
    /// <param name="rules">Those of a kind of match; the usual ones by themselves.</param>
    public static BoutResult Play(
        string contentFolder, Func<(Corner Player, Corner Enemy)> corners, int seed, bool draws = false, float seconds = float.PositiveInfinity, Action? watch = null,
        bool keepsRecord = true, MatchRules? rules = null)
    {
        using var loop = BoutStage.OpenRing(new()
        {
            contentFolder = contentFolder, seed = seed, hasWindow = draws, width = 320, height = 200, utcStart = new(2024, 5, 1, 12, 0, 0, DateTimeKind.Utc),
        });

        var bout = Bout.Open(corners);
        (bout.keepsRecord, bout.goesBy) = (keepsRecord, rules ?? bout.goesBy);
        GameManager.SetAutoMode(true);
        BoutResult? result = null;
        var fingerprint = 14695981039346656037UL;
        var start = Clock.time;
        bout.onDecided = () =>
        {
            result = Tell();
            return false;
        };
        Follow(loop, bout, $"with seed {seed}", () => result != null || Clock.time - start >= seconds, () =>
        {
            foreach (var boxer in GameManager.boxers.OfType<Character>())
            {
                var place = boxer.transform.position;
                ReadOnlySpan<float> now = [place.X, place.Z, boxer.curHP, boxer.curDP, boxer.staminaGauge, boxer.rageGauge, (int)boxer.curState];
                foreach (var part in MemoryMarshal.Cast<float, uint>(now))
                    fingerprint = (fingerprint ^ part) * 1099511628211UL;
            }
            watch?.Invoke();
        });
        return result ?? Tell();

        BoutResult Tell() => new(GameManager.isPlayerWin, GameManager.isKO, GameManager.currentRoundCount, Clock.time - start,
            GameManager.player!.GetDownCount(), GameManager.enemy!.GetDownCount(), fingerprint);
    }

    /// <summary>Goes on with a match of any kind, as fast as it goes.</summary>
    /// <param name="which">Of many, for whoever has to look for one that hangs.</param>
    /// <param name="watch">Called after each frame.</param>
    public static void Follow(GameLoop loop, FightMode match, string which, Func<bool> isOver, Action watch)
    {
        for (var frame = 0; !isOver(); frame++)
        {
            if (frame == MostFrames)
                throw new InvalidOperationException($"The bout {which} does not end; it hangs in {match.fsm?.stateName}.");

            // What the player's corner takes is there in the next frame, however fast the time goes.
            SpinWait.SpinUntil(static () => WebCall.running == 0);

            // A few pictures tell as much as all.
            Sight.isWatched = frame % 120 == 0;
            loop.Step(Frame);
            watch();
        }
        Sight.isWatched = true;
    }
}
