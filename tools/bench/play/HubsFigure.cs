using System.Diagnostics;
using Desktop;

namespace Bench;

/// <summary>
/// How long the lobby and each of its hubs take to open for somebody who has played for three months, against somebody of the first week. The
/// one that grew most counts. What the game has to do is measured as the processor's time, so that a busy machine hardly matters.
/// </summary>
public sealed class HubsFigure : IFigure
{
    const int Visits = 5;

    /// <summary>Milliseconds in which one screen fades and the next one comes, whatever they show.</summary>
    const double Fade = 500;

    /// <summary>The lobby's way to each hub, and the screen behind it.</summary>
    static readonly (string Way, string Screen)[] hubs =
    [
        ("Ways/Gear", "GearEnterPanel"), ("Ways/Training", "SkillEnterPanel"), ("Ways/Shop", "UIShopPanel"),
        ("Ways/Boxers", "CostumeShopPanel"), ("Ways/Missions", "AchievementsPanel"),
    ];

    public string Name => "the hubs after three months, times those of the first week";
    public double Limit => 1.2;

    /// <summary>After a week all hubs are open.</summary>
    public double Measure()
    {
        var home = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            var (early, late) = (Play(days: 7, home), Play(days: 90, home));
            return late.Zip(early, (after, before) => (Fade + after) / (Fade + before)).Max();
        }
        finally
        {
            Directory.Delete(home, recursive: true);
        }
    }

    /// <summary>Answers the milliseconds of work for the lobby and each hub: the least of all visits, since other work of the program only adds to it.</summary>
    static double[] Play(int days, string home)
    {
        var account = Path.Combine(home, $"{days}");
        // Its last words are about limits, which are no matter here.
        using (var career = Process.Start(new ProcessStartInfo("dotnet",
            ["run", "--project", Path.Combine(Desktop.Play.FindCheckout()!, "tools", "career"), "--", "--days", $"{days}", "--user", account]) { RedirectStandardOutput = true })!)
        {
            career.StandardOutput.ReadToEnd();
            career.WaitForExit();
        }

        using var game = Desktop.Play.Open(new() { Headless = true, UserFolder = account, Seed = 1 });
        var driver = new Driver(game.Loop);
        driver.EnterLobby();
        // The first visit greets, teaches and loads what stays in memory.
        Visit(driver);
        var visits = Enumerable.Range(0, Visits).Select(_ => Visit(driver)).ToArray();
        return [.. visits[0].Select((_, at) => visits.Select(visit => visit[at]).Min())];
    }

    static double[] Visit(Driver driver)
    {
        var times = new List<double> { Time(driver.EnterAgain) };
        driver.CloseGreetings();
        foreach (var (way, screen) in hubs)
        {
            times.Add(Open(driver, way, screen));
            driver.CloseGreetings();
            driver.Type(Engine.Key.Escape);
            driver.WaitFor("MainPanel");
        }
        return [.. times];
    }

    static double Open(Driver driver, string way, string screen)
    {
        for (var tries = 3; ; tries--)
        {
            try
            {
                return Time(() =>
                {
                    driver.Press(way);
                    driver.WaitFor(screen);
                    driver.Wait(0.5f);
                });
            }
            catch (DriveFault) when (tries > 0)
            {
                // News opened in the moment in which he pressed.
                driver.CloseGreetings();
            }
        }
    }

    static double Time(Action opening)
    {
        using var program = Process.GetCurrentProcess();
        var before = program.TotalProcessorTime;
        opening();
        program.Refresh();
        return (program.TotalProcessorTime - before).TotalMilliseconds;
    }
}
