namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>What the program tells its developers. Errors are kept, since every test fails on one that it did not expect.</summary>
public static class Log
{
    /// <summary>The console as it was at the start: somebody may lead it back to here.</summary>
    static readonly TextWriter output = Console.Out, errors = Console.Error;

    static readonly Lock door = new();
    static readonly List<string> kept = [];

    /// <summary>Every message, from whatever thread.</summary>
    public static event Action<LogLevel, string>? onMessage;

    public static void Info(string message) => Write(LogLevel.Info, message);
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>An error with its cause: where it happened, what went wrong, and the way there.</summary>
    public static void Error(string place, Exception cause) => Write(LogLevel.Error, $"{place}: {cause}");

    /// <summary>The errors since the last call, which are forgotten with it.</summary>
    public static string[] TakeErrors()
    {
        lock (door)
        {
            string[] taken = [.. kept];
            kept.Clear();
            return taken;
        }
    }

    static void Write(LogLevel level, string message)
    {
        lock (door)
        {
            if (level == LogLevel.Error && kept.Count < 1000)
                kept.Add(message);
            (level == LogLevel.Error ? errors : output).WriteLine(level == LogLevel.Info ? message : $"{level}: {message}");
        }
        onMessage?.Invoke(level, message);
    }
}
