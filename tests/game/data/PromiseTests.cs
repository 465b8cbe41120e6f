using Game.Tests.UI.Answers;

namespace Game.Tests.Data;

/// <summary>
/// The files in promises/ say in words what the tables promise players: what each thing costs, what each goal asks for and pays, what texts say with numbers. A change
/// that is not meant shows there as a player would meet it. Was it meant? CHOICES=learn ./test --filter PromiseTests writes the files anew; read git diff.
/// </summary>
public sealed class PromiseTests
{
    [Test]
    public void TablesKeepTheirPromises()
    {
        using var screens = Told.OpenGame();
        var promises = new Promises().ByFeature();
        Told.Forget();
        XmlUtil.ReleaseTables();

        var folder = Path.Combine(OwnContent.Checkout(), "tests", "game", "data", "promises");
        if (Environment.GetEnvironmentVariable("CHOICES") == "learn")
            foreach (var (feature, lines) in promises)
                File.WriteAllLines(Path.Combine(folder, $"{feature}.txt"), lines);
        Assert.Multiple(() =>
        {
            foreach (var (feature, lines) in promises)
                Assert.That(lines, Is.EqualTo(File.ReadAllLines(Path.Combine(folder, $"{feature}.txt"))), $"promises/{feature}.txt");
        });
    }
}
