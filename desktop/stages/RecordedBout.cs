using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>What both boxers had left.</summary>
public readonly record struct Bars(float PlayerHP, float PlayerDP, float EnemyHP, float EnemyDP)
{
    public static Bars Now => new(GameManager.player!.curHP, GameManager.player.curDP, GameManager.enemy!.curHP, GameManager.enemy.curDP);

    public Bars Mirror() => new(EnemyHP, EnemyDP, PlayerHP, PlayerDP);

    /// <summary>The largest difference.</summary>
    public float From(Bars other) => new[]
    {
        PlayerHP - other.PlayerHP, PlayerDP - other.PlayerDP, EnemyHP - other.EnemyHP, EnemyDP - other.EnemyDP,
    }.Max(Math.Abs);
}

/// <summary>Where both stood.</summary>
public readonly record struct Places(Vector3 Player, Vector3 Enemy)
{
    public static Places Now => new(GameManager.player!.transform.position, GameManager.enemy!.transform.position);

    /// <summary>Clips and lunges move these, too.</summary>
    public static Places OfBodies => new(GameManager.player!.FindTransform("Hips")!.position, GameManager.enemy!.FindTransform("Hips")!.position);

    /// <summary>The larger distance.</summary>
    public float From(Places other) => Math.Max(Vector3.Distance(Player, other.Player), Vector3.Distance(Enemy, other.Enemy));
}

/// <summary>One frame of a live bout.</summary>
/// <param name="Time">Of the match's clock.</param>
/// <param name="Events">How many had been written down.</param>
public readonly record struct LiveFrame(float Time, int Events, bool IsRounding, Bars Bars, Places Places);

/// <summary>A bout that was fought without a window, with its record and what was really to be seen.</summary>
public sealed record RecordedBout(BoutResult Result, NewReplayData Record, IReadOnlyList<NewReplayEvent> Events, IReadOnlyList<LiveFrame> Frames, Motion Motion)
{
    static readonly short[] _megaPunches = [901, 902, 903, 904, 905, 906];

    /// <summary>Two who know mega punches and super combos, so that all that is hard to record happens.</summary>
    public static RecordedBout Fight(string contentFolder, int seed)
    {
        var (events, frames, motion) = (new List<NewReplayEvent>(), new List<LiveFrame>(), new Motion());
        NewReplayData? record = null;
        var corners = new[] { 1001, 1006 }.Select((boxer, n) => new Corner(
            boxer, 2 + ((seed + n) % 7), Skills: [601, 902, _megaPunches[(seed + n) % _megaPunches.Length]], BioGear: 8001 + ((seed + n) % 3))).ToList();
        var result = BoutRun.Play(contentFolder, seed, corners[0], corners[1], watch: () =>
        {
            var recorder = NewReplayManager.instance;
            if (recorder.isRecording)
                (record, events) = (recorder.replayData, recorder.events);
            frames.Add(new(GameTime.totalTime, events.Count, GameManager.rounding, Bars.Now, Places.Now));
            motion.WatchMatch();
        });
        return new(result, record!, events, frames, motion);
    }

    /// <summary>How far the numbers that the record alone gives are from the live ones, at worst, while the boxers fight.</summary>
    public float FoldedError()
    {
        var (sides, next, time, worst) = (new[] { new Side(), new Side() }, 0, 0f, 0f);
        foreach (var frame in Frames)
        {
            foreach (var side in sides)
                side.Pass((frame.Time - time) * RoundPace);
            time = frame.Time;
            for (; next < frame.Events; next++)
            {
                var e = Events[next].ToRecord();
                if (e.args.Length > 0)
                    sides[e.args[0] == "1" ? 0 : 1].Take(Events[next]);
            }
            if (!frame.IsRounding)
                continue;

            var error = frame.Bars.From(new(sides[0].HP, sides[0].DP, sides[1].HP, sides[1].DP));
            worst = Math.Max(worst, error);
        }
        return worst;
    }

    /// <summary>How far numbers and places were from the live ones when the record was played, at worst, after each event while the boxers fought.</summary>
    public (float Bars, float Places) ShownError(ReplayResult shown)
    {
        var (liveFrames, frame) = (new Dictionary<NewReplayEvent, int>(ReferenceEqualityComparer.Instance), 0);
        for (var i = 0; i < Events.Count; i++)
        {
            while (Frames[frame].Events <= i)
                frame++;
            liveFrames[Events[i]] = frame;
        }

        var kept = NewReplayManager.Compress([.. Events]);
        var (bars, places) = (0f, 0f);
        for (var i = 0; i + 1 < kept.Count && i + 1 < shown.Events.Count; i++)
        {
            var live = liveFrames[kept[i]];

            // Within a frame the numbers are on their way, and while somebody lies the other strolls.
            if (!Frames[live].IsRounding || liveFrames[kept[i + 1]] == live || ReferenceEquals(shown.Events[i + 1].Frame, shown.Events[i].Frame))
                continue;
            bars = Math.Max(bars, Frames[live].Bars.From(shown.Events[i].Frame.Bars));
            if (Frames[live].Time > Frames[Math.Max(0, live - 1)].Time)
                places = Math.Max(places, Frames[live].Places.From(shown.Events[i].Frame.Places));
        }
        return (bars, places);
    }

    /// <summary>The clock of a round runs faster than the match's.</summary>
    const float RoundPace = 1.2f;

    sealed class Side
    {
        public float HP, DP;
        float _rate;

        public void Pass(float seconds) => DP = Math.Min(HP, DP + (_rate * seconds));

        public void Take(NewReplayEvent e)
        {
            if (e is NewReplayEventSyncHPDP bars)
                (HP, DP) = (bars.hp, bars.dp);
            else if (e is NewReplayEventSetCharacterHPDPMaxHPMaxDP all)
                (HP, DP) = (all.hp, all.dp);
            else if (e is NewReplayEventUpdateDamageRecoveryState recovery)
                _rate = recovery.rate;
        }
    }
}
