using System.Diagnostics;

namespace Bench;

/// <summary>From nothing to the first frame of the gallery, against a program that only opens a window.</summary>
public sealed class StartMeasurement : IMeasurement
{
    public string Name => "the start";
    public double Limit => 3;
    public int WarmUps => 2;

    public void Game() => Programs.RunGame("--stage", "gallery", "--frames", "1");
    public void Bare() => Programs.RunBench(EmptyWindow.Word);
    public void Dispose() { }
}

/// <summary>
/// From nothing to the lobby of a player who was here before, against a program that opens a window and plainly reads all content.
/// The one key that the player presses does not count.
/// </summary>
public sealed class LobbyMeasurement : IMeasurement
{
    readonly string _home = Directory.CreateTempSubdirectory("bench-").FullName;

    /// <summary>The bare work reads what was built.</summary>
    readonly string _content = ContentBuild.Run(Desktop.Play.FindCheckout()!).Folder;

    bool _wasHere;

    public string Name => "the way to the lobby";
    public double Limit => 4;
    public int WarmUps => 2;

    public void Game()
    {
        if (!_wasHere)
            Drive("enter");
        _wasHere = true;
        Drive("press touchInput/Start\nwait MainPanel");
    }

    public void Bare() => Programs.RunBench(EmptyWindow.Word, _content);
    public void Dispose() => Directory.Delete(_home, recursive: true);

    void Drive(string orders)
    {
        var script = Path.Combine(_home, "way.drive");
        File.WriteAllText(script, orders);
        Programs.RunGame("--user", _home, "--drive", script);
    }
}

/// <summary>What the whole program holds while it shows the ring.</summary>
public sealed class MemoryFigure : IFigure
{
    public string Name => "memory of the ring, MB";
    public double Limit => 500;
    public double Measure() => Programs.RunGame("--stage", "ring", "--frames", "60") / 1e6;
}

/// <summary>The program that a start is compared with: a window of the graphics library with one empty frame, and the content read if asked for.</summary>
static class EmptyWindow
{
    public const string Word = "empty-window";

    /// <param name="content">The folder to read; none for the window alone.</param>
    public static int Show(string? content)
    {
        if (content != null)
            Content.Read(content);
        Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.None);
        Raylib_cs.Raylib.InitWindow(1280, 720, "Empty");
        Raylib_cs.Raylib.BeginDrawing();
        Raylib_cs.Raylib.EndDrawing();
        Raylib_cs.Raylib.CloseWindow();
        return 0;
    }
}

/// <summary>All files of the built content, and the documents of all tables.</summary>
static class Content
{
    public static void Read(string built)
    {
        foreach (var file in Directory.EnumerateFiles(Path.Combine(built, "data")))
            File.ReadAllBytes(file);

        var key = File.ReadAllText(Path.Combine(built, "files", "tables", "key.txt")).Trim();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(built, "files", "tables"), "*.ffs"))
        {
            // The game's own tables are packed, but not enciphered.
            byte[] document;
            try
            {
                document = XmlUtil.ReadAllBytes(file, key, unzip: true);
            }
            catch (Rules.Tables.TableException)
            {
                document = XmlUtil.DecompressGZip(File.ReadAllBytes(file));
            }
            using var reader = System.Xml.XmlReader.Create(new MemoryStream(document));
            while (reader.Read())
            {
            }
        }
    }
}

static class Programs
{
    /// <summary>The published game.</summary>
    public static long RunGame(params string[] arguments) =>
        Run(Path.Combine(AppContext.BaseDirectory, "..", "game", OperatingSystem.IsMacOS() ? "Korvane.app/Contents/MacOS/Korvane" : "Korvane"), arguments);

    public static long RunBench(params string[] arguments) => Run("dotnet", [Path.Combine(AppContext.BaseDirectory, "Bench.dll"), .. arguments]);

    /// <summary>Runs a program to its end and answers the most memory that it held, in bytes.</summary>
    static long Run(string program, string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments))!;
        var most = 0L;
        while (!process.WaitForExit(10))
        {
            try
            {
                process.Refresh();
                most = Math.Max(most, process.WorkingSet64);
            }
            catch (InvalidOperationException)
            {
                // It ended in this moment.
            }
        }
        return process.ExitCode == 0 ? most : throw new InvalidOperationException($"{program} {string.Join(' ', arguments)} ended with code {process.ExitCode}");
    }
}
