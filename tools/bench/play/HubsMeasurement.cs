using System.Diagnostics;

namespace Bench;

/// <summary>From the start through the lobby into its hubs: somebody who has played for three months, against somebody who began yesterday.</summary>
public sealed class HubsMeasurement : IMeasurement
{
    const string Way = """
        press touchInput/Start
        wait MainPanel
        calm
        press Ways/Gear
        wait GearEnterPanel
        calm
        key Escape
        wait MainPanel
        press Ways/Training
        wait SkillEnterPanel
        calm
        key Escape
        wait MainPanel
        press Ways/Shop
        wait UIShopPanel
        calm
        key Escape
        wait MainPanel
        press Ways/Boxers
        wait CostumeShopPanel
        calm
        key Escape
        wait MainPanel
        press Ways/Missions
        wait AchievementsPanel
        """;

    readonly string _home = Directory.CreateTempSubdirectory("bench-").FullName;

    public string Name => "the hubs after three months";
    public double Limit => 1.2;
    public int WarmUps => 0;

    public void Game() => Play(days: 90);

    /// <summary>After a week all hubs are open.</summary>
    public void Bare() => Play(days: 7);

    public void Dispose() => Directory.Delete(_home, recursive: true);

    void Play(int days)
    {
        var account = Path.Combine(_home, $"{days}");
        if (!Directory.Exists(account))
        {
            // Its last words are about limits, which are no matter here.
            using var career = Process.Start(new ProcessStartInfo("dotnet",
                ["run", "--project", Path.Combine(Desktop.Play.FindCheckout()!, "tools", "career"), "--", "--days", $"{days}", "--user", account]) { RedirectStandardOutput = true })!;
            career.StandardOutput.ReadToEnd();
            career.WaitForExit();
            Drive(account, "enter\ncalm");
            // Some hubs greet whoever comes for the first time.
            Drive(account, Way);
        }
        Drive(account, Way);
    }

    void Drive(string account, string orders)
    {
        var script = Path.Combine(_home, "way.drive");
        File.WriteAllText(script, orders);
        Programs.Run("Desktop.dll", "--user", account, "--drive", script);
    }
}
