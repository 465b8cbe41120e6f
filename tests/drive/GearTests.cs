using System.Diagnostics;

namespace Drive;

/// <summary>All that one does with gear, on the account of a player who has come far.</summary>
public sealed class GearTests
{
    const int FoundrySet = 1, NightShiftOmega = 37002, FoundryTemper = 101;

    [Test]
    public void GearGrowsAndStaysAsItWasLeft()
    {
        var home = Directory.CreateTempSubdirectory("gear-").FullName;
        PlayCareer(home);
        using (var game = new DrivenGame(home: home))
        {
            foreach (var line in File.ReadLines(Path.Combine(TestContext.CurrentContext.TestDirectory, "gear.drive")).Where(line => !line.StartsWith("picture", StringComparison.Ordinal)))
                DriveScript.Follow(game.Driver, line);
        }

        using (var game = new DrivenGame(home: home))
        {
            game.EnterLobby();
            var worn = AccountDataManager.UserData!.MainCharacterData!.GetEquippedAllGearItemList();
            Assert.Multiple(() =>
            {
                Assert.That(GearSetTable.Instance.GetGearSet(worn, AccountDataManager.UserData.MainCharacterID)?.SetId, Is.EqualTo(FoundrySet));
                Assert.That(QuorinsInventory.Find(NightShiftOmega), Is.Not.Null, "the omega gloves");
                Assert.That(GearPotentialPowerManager.instance.IsOpen(FoundryTemper), "the potential");
            });
        }

        Directory.Delete(home, recursive: true);
    }

    /// <summary>A program of its own, since a process has one player.</summary>
    static void PlayCareer(string home)
    {
        var checkout = TestContext.CurrentContext.TestDirectory;
        while (!File.Exists(Path.Combine(checkout, "Korvane.slnx")))
            checkout = Path.GetDirectoryName(checkout)!;
        var program = Path.Combine(checkout, "tools/career", Path.GetRelativePath(Path.Combine(checkout, "tests/drive"), TestContext.CurrentContext.TestDirectory), "Career.dll");
        using var career = Process.Start(new ProcessStartInfo("dotnet", [program, "--days", "3", "--gift", "--user", home]) { RedirectStandardOutput = true })!;
        var told = career.StandardOutput.ReadToEnd();
        career.WaitForExit();
        Assert.That(File.Exists(Path.Combine(home, "store.json")), told);
    }
}
