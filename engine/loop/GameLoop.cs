namespace Engine;

/// <summary>Runs the world frame by frame. One at a time; a new one begins with an empty world.</summary>
public sealed class GameLoop : IDisposable
{
    public GameLoop(LoopOptions options) => throw new NotImplementedException();

    /// <summary><see cref="Quit"/> was called: the world is about to end.</summary>
    public static bool isQuitting => throw new NotImplementedException();

    public static bool isHeadless => throw new NotImplementedException();

    /// <summary>The running loop's object of that class.</summary>
    public static T Part<T>() where T : FramePart => throw new NotImplementedException();

    /// <summary>One frame of that many seconds.</summary>
    public void Step(float seconds) => throw new NotImplementedException();

    /// <summary>Frames at <see cref="Clock.targetFrameRate"/> until somebody quits.</summary>
    public void Run() => throw new NotImplementedException();

    /// <summary>Tells all components, saves what is to be kept, and ends the loop after this frame.</summary>
    public static void Quit() => throw new NotImplementedException();

    public void Dispose() => throw new NotImplementedException();
}
