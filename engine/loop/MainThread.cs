using System.Collections.Concurrent;

namespace Engine;

/// <summary>The thread that runs the game. Everything in the engine belongs to it.</summary>
public static class MainThread
{
    static readonly ConcurrentQueue<Action> _posted = [];

    /// <summary>Hands a result over from any thread; <paramref name="call"/> runs at the start of a later frame.</summary>
    public static void Post(Action call) => _posted.Enqueue(call);

    /// <summary>Runs what is there now. What these calls post waits for the next frame.</summary>
    internal static void Run()
    {
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var call); left--)
        {
            try
            {
                call();
            }
            catch (Exception e)
            {
                Log.Error("A result from another thread", e);
            }
        }
    }

    internal static void Clear() => _posted.Clear();
}
