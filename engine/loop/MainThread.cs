namespace Engine;

/// <summary>The thread that runs the game. Everything in the engine belongs to it.</summary>
public static class MainThread
{
    /// <summary>Hands a result over from any thread; <paramref name="call"/> runs at the start of a later frame.</summary>
    public static void Post(Action call) => throw new NotImplementedException();
}
