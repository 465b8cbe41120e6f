using Engine;
using Microsoft.Data.Sqlite;

namespace Drive;

/// <summary>
/// What each screen and window shows to somebody who has played for 45 days, and what a press there brings and asks the server for: choices.txt has a line for
/// each, so a new screen, or a new sample of the stage "screens", is all that is needed. Where a change is meant, CHOICES=learn ./test --filter Drive.ChoiceTests
/// writes the file anew. The folder <c>account</c> holds that player on his last day, as <c>tools/career</c> and some presses made him.
/// </summary>
public sealed class ChoiceTests
{
    internal static string Checkout
    {
        get
        {
            var checkout = TestContext.CurrentContext.TestDirectory;
            while (!File.Exists(Path.Combine(checkout, "Korvane.slnx")))
                checkout = Path.GetDirectoryName(checkout)!;
            return checkout;
        }
    }

    [Test]
    public void WhatIsChosenIsWhatIsAskedFor()
    {
        var home = Directory.CreateTempSubdirectory("drive-").FullName;
        MoveIn(home);
        var (file, found) = (Path.Combine(Checkout, "tests/drive/choices.txt"), Path.Combine(home, "found.txt"));
        List<(string Name, string Fault)> wrong;
        using (var game = new DrivenGame(home: home, with: options => options with { Date = new(2027, 2, 11, 12, 0, 0, DateTimeKind.Utc), Pace = 0 }))
        {
            game.EnterLobby();
            game.Driver.CloseGreetings();
            wrong = Walk(game.Driver);

            // On a busy machine a press may get lost. A fault is there each time.
            if (wrong.Count > 0)
                wrong = [.. Walk(game.Driver).IntersectBy(wrong.Select(one => one.Name), one => one.Name)];
            Log.TakeErrors();
        }
        Directory.Delete(home, recursive: true);
        Assert.That(wrong, Is.Empty, () => string.Join('\n', wrong.Select(one => one.Fault)));

        List<(string Name, string Fault)> Walk(Driver driver)
        {
            DriveScript.Follow(driver, $"choices {found}");
            if (Environment.GetEnvironmentVariable("CHOICES") == "learn")
                File.Copy(found, file, overwrite: true);
            var now = Read(found);
            return [.. Read(file).Where(line => !line.SequenceEqual(now[line.Key])).Select(line => (line.Key, Tell(line.Key, [.. line], [.. now[line.Key]])))];
        }
    }

    static string Tell(string name, string[] known, string[] now) => now.Length == 0 ? $"{name}: does not come any more"
        : $"{name}{string.Concat(known.Except(now).Select(parts => $"\n    was {parts}"))}{string.Concat(now.Except(known).Select(parts => $"\n    now {parts}"))}";

    internal static void MoveIn(string home)
    {
        Directory.CreateDirectory(Path.Combine(home, "server"));
        using var store = new SqliteConnection($"Data Source={Path.Combine(home, "server", "accounts.db")};Pooling=False");
        store.Open();
        using var account = store.CreateCommand();
        account.CommandText = File.ReadAllText(Path.Combine(Checkout, "tests/drive/account/server.sql"));
        account.ExecuteNonQuery();
        File.Copy(Path.Combine(Checkout, "tests/drive/account/store.json"), Path.Combine(home, "store.json"));
    }

    /// <summary>By their beginnings; some things are called alike.</summary>
    static ILookup<string, string> Read(string file) => File.ReadLines(file).Select(line => line.Split('\t', 2)).ToLookup(line => line[0], line => line.Length > 1 ? line[1] : "");
}
