using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// What the program says when it has to end: in the terminal, in a file of the player's folder, and in the system's own message box, since who came by a
/// double click sees no terminal. There may be no window, no tables and no texts yet, so both languages stand where something is said.
/// </summary>
public static partial class LastWords
{
    const string FileName = "faults.log";

    static string _title = "", _folder = "";
    static bool _hasBox;

    /// <summary>From here on no fault ends the program without a word.</summary>
    /// <param name="folder">Keeps the notes; "": nobody wants them.</param>
    /// <param name="hasPlayer">Somebody sits before the screen, and may read a box there.</param>
    public static void Begin(string title, string folder, bool hasPlayer)
    {
        // In a terminal the sentence is enough. That of Windows closes with the program.
        (_title, _folder, _hasBox) = (title, folder, hasPlayer && (OperatingSystem.IsWindows() || Console.IsErrorRedirected));
        // Where a program may hold few files, the console would not open any more once it is needed.
        RuntimeHelpers.RunClassConstructor(typeof(Log).TypeHandle);
        AppDomain.CurrentDomain.UnhandledException += static (_, fault) =>
        {
            Say((Exception)fault.ExceptionObject);
            Environment.Exit(3);
        };
    }

    /// <summary>The sentence in the player's language.</summary>
    public static string In(string english, string korean) => CultureInfo.CurrentUICulture.Name.Split('-')[0] == "ko" ? korean : english;

    public static void Say(string sentence)
    {
        Console.Error.WriteLine(sentence);
        if (_hasBox)
            ShowBox(_title, sentence);
    }

    /// <summary>Adds a line to the file. Answers where it is; none when the disk refuses.</summary>
    public static string? Note(string folder, string line)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var file = Path.Combine(folder, FileName);
            File.AppendAllText(file, $"{line}\n");
            return file;
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"{line}, which can't be noted: {refusal.Message}");
            return null;
        }
    }

    static void Say(Exception fault)
    {
        var file = _folder == "" ? null : Note(_folder, $"{DateTime.UtcNow:s} {RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture} {fault}");
        if (file == null)
            Console.Error.WriteLine(fault);
        var cause = fault.GetBaseException();
        var more = file == null ? "" : In($" More stands in {file}.", $" 자세한 내용: {file}");
        Say((cause is DllNotFoundException or BadImageFormatException or EntryPointNotFoundException
            ? In("This computer lacks a library that the game needs; the game's README lists them.", "게임에 필요한 라이브러리가 이 컴퓨터에 없습니다. 게임의 README에서 목록을 확인해 주세요.")
            : In($"The game has met a fault and must end: {cause.Message}", $"게임에 문제가 생겨 종료합니다: {cause.Message}")) + more);
    }

    static void ShowBox(string title, string text)
    {
        if (OperatingSystem.IsWindows())
        {
            const uint ErrorSign = 0x10, InFront = 0x50000;
            _ = MessageBox(0, text, title, ErrorSign | InFront);
            return;
        }

        (string Program, string[] Arguments)[] boxes = OperatingSystem.IsMacOS()
            ? [("osascript", ["-e", "on run words", "-e", "display alert (item 1 of words) message (item 2 of words) as critical", "-e", "end run", title, text])]
            : [("zenity", ["--error", "--no-markup", "--title", title, "--text", text]), ("kdialog", ["--title", title, "--error", text]), ("xmessage", ["-center", $"{title}\n\n{text}"])];
        foreach (var (program, arguments) in boxes)
        {
            try
            {
                using var box = Process.Start(new ProcessStartInfo(program, arguments));
                box?.WaitForExit();
                return;
            }
            catch (Win32Exception)
            {
                // The system lacks this one.
            }
        }
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
