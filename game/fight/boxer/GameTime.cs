namespace Game.Fight.Boxer;

/// <summary>The clocks of a match: they stand while it pauses, a boxer lies on the canvas or no round runs.</summary>
public static partial class GameTime
{
    /// <summary>Seconds of the match, and those of this frame.</summary>
    public static float totalTime { get; private set; }

    public static float deltaTime { get; private set; }

    /// <summary>Round seconds in a second.</summary>
    public static float RoundTimeScale { get; private set; } = 1;

    public static void Update(float t)
    {
        deltaTime = t;
        totalTime += t;
    }

    public static void Reset() => (totalTime, deltaTime) = (0, 0);
}
