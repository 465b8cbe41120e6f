using System.Runtime.InteropServices;

namespace Server;

/// <summary>
/// Ctrl+C, a terminal whose window closes and a system that shuts down ask the program to end. Whoever doesn't hear them is broken off: his accounts get no last copy.
/// </summary>
public static class EndOfProcess
{
    /// <summary>They stay until the process is gone: a terminal may ask twice, and nothing shall break off the end that has begun.</summary>
    static PosixSignalRegistration[] _heard = [];

    static Action? _end;

    /// <summary>From now on that is done instead, on another thread. The program ends itself then.</summary>
    public static void Hear(Action end)
    {
        _end = end;
        if (_heard.Length == 0)
            _heard = [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, Begin))];
    }

    static void Begin(PosixSignalContext asked)
    {
        asked.Cancel = true;
        _end!();

        // Windows takes the process away as soon as this returns, and else in some seconds.
        if (OperatingSystem.IsWindows() && asked.Signal != PosixSignal.SIGINT)
            Thread.Sleep(Timeout.InfiniteTimeSpan);
    }
}
