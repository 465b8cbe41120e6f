namespace Game.Core;

/// <summary>What outlives its screen, and a way back over the title, but not its player: whoever plays next in the same program finds none of it.</summary>
public abstract class OfPlayer
{
    static long _player;

    protected static event Action? Left;

    static OfPlayer() => GameLoop.onBegin += ForgetAll;

    /// <summary>Somebody has logged in, maybe the same as before.</summary>
    public static void Enter(long player)
    {
        if (player != _player)
            ForgetAll();
        _player = player;
    }

    public static void ForgetAll() => Left?.Invoke();
}

public sealed class OfPlayer<T> : OfPlayer
{
    /// <param name="start">What each player begins with.</param>
    public OfPlayer(T start)
    {
        Value = start;
        Left += () => Value = start;
    }

    public T Value { get; set; }
}
