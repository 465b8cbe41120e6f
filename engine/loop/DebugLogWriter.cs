using System.Text;

namespace Engine;

/// <summary>Leads what others write to the console into the log. A line that speaks of an error counts as one.</summary>
public sealed class DebugLogWriter : TextWriter
{
    readonly StringBuilder _line = new();

    public override Encoding Encoding => Encoding.UTF8;

    public static void Activate()
    {
        Log.TakeErrors();       // the log keeps the console for itself
        Console.SetOut(new DebugLogWriter());
        Console.SetError(new DebugLogWriter());
    }

    public static bool IsError(string message) => message.Contains("Error", StringComparison.Ordinal) || message.Contains("error", StringComparison.Ordinal);

    public override void Write(char value)
    {
        if (value != '\n')
        {
            _line.Append(value);
            return;
        }
        var line = $"{_line}".TrimEnd('\r');
        _line.Clear();
        if (IsError(line))
            Log.Error(line);
        else
            Log.Info(line);
    }
}
