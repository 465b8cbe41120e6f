using System.Text;

namespace Server;

/// <summary>
/// A terminal may be gone before its program is, and a menu leads what programs say into a file, whose disk may be full. Nobody hears it then, which is no reason to
/// end, nor to refuse what a player asks for.
/// </summary>
public sealed class PatientConsole : TextWriter
{
    readonly TextWriter _console;

    PatientConsole(TextWriter console) => _console = console;

    public override Encoding Encoding => _console.Encoding;

    /// <summary>Before the program says anything.</summary>
    public static void Begin()
    {
        Console.SetOut(new PatientConsole(Console.Out));
        Console.SetError(new PatientConsole(Console.Error));
    }

    public override void Write(char value) => Write($"{value}");
    public override void WriteLine(string? value) => Write($"{value}{NewLine}");

    public override void Write(string? value)
    {
        try
        {
            _console.Write(value);
        }
        catch (IOException)
        {
            // Neither can this be told.
        }
    }
}
