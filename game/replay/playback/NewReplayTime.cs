namespace Game.Replay.Playback;

/// <summary>
/// The clock of a record that plays, in seconds. The match's own clocks stand meanwhile. It stands too while the record waits, so
/// each event keeps its place however long a scene took.
/// </summary>
public static class NewReplayTime
{
    static int _lastFrame;
    static float _elapsed;

    public static float RoundPlayTime { get; private set; }

    /// <summary>Length of a round for those who watch.</summary>
    public static float RealTimePerRound { get; private set; }

    /// <summary>Round seconds in a real one.</summary>
    public static float RoundTimeScale => RealTimePerRound > 0 ? RoundPlayTime / RealTimePerRound : 0;

    public static float deltaTime { get; private set; }

    public static float deltaRoundTime { get; private set; }

    /// <summary>Events are due when it has reached them.</summary>
    public static float totalTime { get; private set; }

    public static float totalRoundTime { get; private set; }

    public static float elapsedRoundTime
    {
        get => _elapsed;
        private set => _elapsed = Math.Clamp(value, 0, RoundPlayTime);
    }

    public static float leftRoundTime => Math.Clamp(RoundPlayTime - _elapsed, 0, RoundPlayTime);

    public static void Init(float roundTime, float timePerRound)
    {
        (RoundPlayTime, RealTimePerRound) = (roundTime, timePerRound);
        _lastFrame = 0;
        Reset();
    }

    public static void Reset()
    {
        ResetRound();
        deltaTime = 0;
        deltaRoundTime = 0;
        totalTime = 0;
        totalRoundTime = 0;
    }

    public static void ResetRound() => _elapsed = 0;

    /// <summary>Counts once in a frame.</summary>
    public static void Update(float time)
    {
        if (Clock.frame == _lastFrame)
            return;

        _lastFrame = Clock.frame;
        deltaTime = time;
        deltaRoundTime = Math.Min(leftRoundTime, RoundTimeScale * time);
        totalTime += time;
        elapsedRoundTime += deltaRoundTime;
        totalRoundTime += deltaRoundTime;
    }

    /// <summary>To the moment of an event, also back when it came late.</summary>
    public static void SyncTime(float fireTime)
    {
        var gap = fireTime - totalTime;
        (deltaTime, totalTime) = (deltaTime + gap, fireTime);
        var rounds = gap * RoundTimeScale;
        deltaRoundTime += rounds;
        elapsedRoundTime += rounds;
        totalRoundTime += rounds;
    }
}
