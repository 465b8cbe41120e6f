namespace Game.Fight.Boxer;

/// <summary>
/// The clocks of a match, in seconds. They stand while it pauses, a boxer lies on the canvas or no round runs. A round's clock
/// runs a little faster than real time.
/// </summary>
public static class GameTime
{
    static float _elapsed;
    static bool _infinite;

    /// <summary>Length of a round on its own clock.</summary>
    public static float RoundPlayTime { get; private set; }

    /// <summary>Length of a round for those who play; 0 before any began.</summary>
    public static float RealTimePerRound { get; private set; }

    /// <summary>Round seconds in a real one.</summary>
    public static float RoundTimeScale => RealTimePerRound > 0 ? RoundPlayTime / RealTimePerRound : 1;

    /// <summary>Match time of this frame, and since the first round began.</summary>
    public static float deltaTime { get; private set; }

    public static float totalTime { get; private set; }

    public static float deltaRoundTime { get; private set; }

    public static float totalRoundTime { get; private set; }

    public static float elapsedRoundTime
    {
        get => _elapsed;
        private set => _elapsed = Math.Clamp(value, 0, RoundPlayTime);
    }

    public static float leftRoundTime => isInfiniteTime ? float.MaxValue : Math.Clamp(RoundPlayTime - _elapsed, 0, RoundPlayTime);

    public static bool _InfiniteTime { get => _infinite; set => _infinite = value; }

    public static bool isInfiniteTime => _infinite || GameManager.match is { rules.hasBell: false };

    public static void Init(float roundPlayTime, float realTimePerRound)
    {
        if (roundPlayTime == 0 || realTimePerRound == 0)
            return;

        (RoundPlayTime, RealTimePerRound) = (roundPlayTime, realTimePerRound);
        Reset();
    }

    /// <summary>Once a frame; 0 while the clocks stand.</summary>
    public static void Update(float t)
    {
        deltaTime = t;
        deltaRoundTime = Math.Min(leftRoundTime, RoundTimeScale * t);
        totalTime += deltaTime;
        elapsedRoundTime += deltaRoundTime;
        totalRoundTime += deltaRoundTime;
    }

    public static void Reset()
    {
        ResetRound();
        deltaTime = 0;
        totalTime = 0;
        deltaRoundTime = 0;
        totalRoundTime = 0;
    }

    public static void ResetRound() => _elapsed = 0;

    /// <summary>Moves the clock of the running round.</summary>
    public static void ContorlRoundTime(float t)
    {
        if (GameManager.rounding && RoundPlayTime > 0)
            (elapsedRoundTime, totalRoundTime) = (t % RoundPlayTime, t);
    }

    public static float RoundTimeToRealTime(float t) => RoundTimeScale > 0 ? t / RoundTimeScale : t;
}
