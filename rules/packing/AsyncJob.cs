namespace Rules.Packing;

/// <summary>
/// Work on a stream, started with the object. A small stream is done at once; a large one on a thread of its own, and whoever
/// draws the game looks at <see cref="IsDone"/> between the frames. The streams stay their owner's.
/// </summary>
public abstract class AsyncJob : IDisposable
{
    /// <summary>Longer streams get a thread.</summary>
    public const long USING_THREAD_MIN_SIZE = 1_048_576;

    Thread? thread;

    /// <summary>What ended the work early. A job never throws.</summary>
    public Exception? Error { get; private set; }

    /// <summary>Also true for a job that failed.</summary>
    public bool IsDone
    {
        get
        {
            if (thread is { IsAlive: true })
                return false;

            Wait();
            return true;
        }
    }

    /// <summary>For those who draw no frames. Throws what the job met with.</summary>
    public void Finish()
    {
        Wait();
        if (Error != null)
            throw new InvalidDataException("The work on a stream failed.", Error);
    }

    /// <summary>The streams may go only after the thread.</summary>
    public void Dispose()
    {
        Wait();
        GC.SuppressFinalize(this);
    }

    void Wait()
    {
        thread?.Join();
        thread = null;
    }

    private protected void Start(Stream input, Action work)
    {
        if (input.Length <= USING_THREAD_MIN_SIZE)
        {
            Run(work);
            return;
        }

        thread = new(() => Run(work)) { IsBackground = true, Priority = ThreadPriority.Highest };
        thread.Start();
    }

    void Run(Action work)
    {
        try
        {
            work();
        }
        catch (Exception fault)
        {
            Error = fault;
        }
    }
}
