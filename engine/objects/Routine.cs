namespace Engine;

/// <summary>A method that runs over many frames. It belongs to the component on which it was started.</summary>
public sealed class Routine
{
    internal Routine() { }

    /// <summary>It came to its end or was stopped.</summary>
    public bool isDone => throw new NotImplementedException();
}

/// <summary>What a routine can wait for, beside null (the next frame), another routine, an iterator, a scene's loading and a task.</summary>
public abstract class WaitFor
{
    WaitFor() { }

    /// <summary>After everything is drawn.</summary>
    public static readonly WaitFor FrameEnd = new Moment();

    public static readonly WaitFor FixedStep = new Moment();

    /// <summary>Engine time, which stands while the game is paused.</summary>
    public sealed class Seconds(float seconds) : WaitFor
    {
        public float seconds { get; } = seconds;
    }

    public sealed class RealSeconds(float seconds) : WaitFor
    {
        public float seconds { get; } = seconds;
    }

    sealed class Moment : WaitFor;
}
