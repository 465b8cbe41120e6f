using System.Diagnostics;
using SkiaSharp;

namespace Desktop.Tests;

/// <summary>Starts the real program.</summary>
public sealed class PlayTests
{
    static readonly string folder = Directory.CreateTempSubdirectory("play").FullName;

    [OneTimeTearDown]
    public void TidyUp() => Directory.Delete(folder, recursive: true);

    [Test]
    public void WithoutADisplayItEndsWithOneSentence()
    {
        if (!OperatingSystem.IsLinux())
            Assert.Ignore("Only Linux runs without a display.");

        var (code, output) = Run("dotnet", ["DISPLAY", "WAYLAND_DISPLAY"], Program, "--frames", "1");

        Assert.That(code, Is.EqualTo(2));
        Assert.That(output.Trim().Split('\n'), Is.EqualTo(new[] { "The game needs a display for its window; --headless runs it without one." }));
    }

    /// <summary>Only those with a window need a program each.</summary>
    [TestCaseSource(nameof(StageNames)), SetCulture("ar-SA")]
    public void EachStageRunsWithoutAWindow(string stage)
    {
        Log.TakeErrors();

        Assert.That(Play.Run(new() { Stage = stage, Headless = true, Frames = 60, Seed = 1, UserFolder = folder }), Is.Zero);
        Assert.That(Log.TakeErrors(), Is.Empty);
    }

    [TestCaseSource(nameof(StageNames))]
    public void EachStageDraws(string stage)
    {
        if (!File.Exists("/usr/bin/xvfb-run"))
            Assert.Ignore("There is no virtual screen.");

        var picture = Path.Combine(folder, $"{stage}.png");
        var frames = Stages.Find(stage)!.NeedsServer ? "90" : "5";
        var (code, output) = Run("xvfb-run", [], "-a", "-s", "-screen 0 1280x720x24", "dotnet", Program, "--stage", stage, "--frames", frames, "--picture", picture);

        Assert.That(code, Is.Zero, output);
        Assert.That(output, Does.Not.Contain("Error"));
        using var drawn = SKBitmap.Decode(picture);
        Assert.That(drawn.Pixels.Distinct().Count(), Is.GreaterThan(20), "the picture is as good as empty");
    }

    static IEnumerable<string> StageNames => Stages.All.Select(s => s.Name);

    static string Program => Path.Combine(AppContext.BaseDirectory, "Desktop.dll");

    static (int code, string output) Run(string program, string[] without, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, [.. arguments, "--user", folder]) { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var name in without)
            start.Environment.Remove(name);

        // Other signs for the minus and the comma, and years that count from elsewhere: whatever files and requests write must not follow them.
        start.Environment["LC_ALL"] = "ar_SA.UTF-8";

        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var output = process.StandardOutput.ReadToEnd() + errors.Result;
        if (!process.WaitForExit(60000))
        {
            process.Kill(entireProcessTree: true);
            Assert.Fail($"It does not end. {output}");
        }
        return (process.ExitCode, output);
    }
}
