namespace ContentBuilder.Tests.Tables;

/// <summary>The program brings some texts along for the time before its tables, and uses them later, too. A table that says something else by such a name would speak in their place.</summary>
public sealed class FirstTextsTests
{
    [TestCase("en_US")]
    [TestCase("ko_KR")]
    public void NoTableSaysSomethingElseByTheirName(string language)
    {
        var content = Path.Combine(OwnContent.Checkout(), "content");
        var first = File.ReadLines(Path.Combine(content, $"strings/{language}.yaml")).Where(line => line.Contains(':', StringComparison.Ordinal)).ToDictionary(IdOf);

        Assert.That(Directory.GetFiles(Path.Combine(content, $"tables/{language}Table")).SelectMany(File.ReadLines)
            .Where(line => first.TryGetValue(IdOf(line), out var text) && text != line), Is.Empty);
    }

    static string IdOf(string line) => line.Split(':')[0];
}
