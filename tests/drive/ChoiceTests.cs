using Engine;

namespace Drive;

/// <summary>
/// The numbers that each window shows, and what a press there asks the server for: choices.txt has a line for each, so a new sample of the stage "screens"
/// is all that a new window needs. Where a change is meant, CHOICES=learn ./test --filter Drive.ChoiceTests writes the file anew.
/// </summary>
public sealed class ChoiceTests
{
    static string Checkout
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
        var found = Path.GetTempFileName();
        using (var game = new DrivenGame(with: options => options with { Date = new(2027, 2, 10, 12, 0, 0, DateTimeKind.Utc) }))
        {
            game.EnterOpenLobby();
            game.Driver.CloseGreetings();

            // He can pay for everything, as far as the game knows. The server takes nothing.
            AccountDataManager.instance.ResetData(new JsonData { ["GOLD"] = 90_000_000L, ["CASH"] = 900_000L });
            DriveScript.Follow(game.Driver, $"choices {found}");
            Log.TakeErrors();
        }
        var now = Read(found, (all, more) => all.Union(more));

        var file = Path.Combine(Checkout, "tests/drive/choices.txt");
        if (Environment.GetEnvironmentVariable("CHOICES") == "learn")
            File.WriteAllLines(file, Read(found, (all, more) => all.Intersect(more)).Select(line => string.Join('\t', [line.Key, .. line.Value])));
        File.Delete(found);
        var wrong = new List<string>();
        foreach (var (name, parts) in Read(file, (all, more) => all.Union(more)))
            if (now.GetValueOrDefault(name) is not { } seen)
                wrong.Add($"{name}: does not come any more");
            else if (parts.Except(seen).ToArray() is { Length: > 0 } missing)
                wrong.Add($"{name}: {string.Join(" | ", missing)}\n    now: {string.Join(" | ", seen)}");
        Assert.That(wrong, Is.Empty, () => string.Join('\n', wrong));
    }

    /// <summary>By their beginnings. A window was read each time that it opened: what it always shows is learnt, and must be seen once.</summary>
    static Dictionary<string, string[]> Read(string file, Func<IEnumerable<string>, IEnumerable<string>, IEnumerable<string>> join) =>
        File.ReadLines(file).Select(line => line.Split('\t')).GroupBy(parts => parts[0], parts => parts[1..])
            .ToDictionary(lines => lines.Key, lines => lines.Aggregate((all, more) => [.. join(all, more)]));
}
