using System.Diagnostics;

namespace Bench;

/// <summary>From nothing to the first frame of the gallery, against a program that only opens a window.</summary>
public sealed class StartMeasurement : IMeasurement
{
    public string Name => "the start";
    public double Limit => 3;
    public int WarmUps => 2;

    public void Game() => Programs.Run("Desktop.dll", "--stage", "gallery", "--frames", "1");
    public void Bare() => Programs.Run("Bench.dll", EmptyWindow.Word);
    public void Dispose() { }
}

/// <summary>What the whole program holds while it shows the ring.</summary>
public sealed class MemoryFigure : IFigure
{
    public string Name => "memory of the ring, MB";
    public double Limit => 500;
    public double Measure() => Programs.Run("Desktop.dll", "--stage", "ring", "--frames", "60") / 1e6;
}

/// <summary>The program that a start is compared with: a window of the graphics library with one empty frame.</summary>
static class EmptyWindow
{
    public const string Word = "empty-window";

    public static int Show()
    {
        Raylib_cs.Raylib.SetTraceLogLevel(Raylib_cs.TraceLogLevel.None);
        Raylib_cs.Raylib.InitWindow(1280, 720, "Empty");
        Raylib_cs.Raylib.BeginDrawing();
        Raylib_cs.Raylib.EndDrawing();
        Raylib_cs.Raylib.CloseWindow();
        return 0;
    }
}

static class Programs
{
    /// <summary>Runs one of the built programs to its end and answers the most memory that it held, in bytes.</summary>
    public static long Run(string program, params string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, program), .. arguments]))!;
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
