using System.Text.RegularExpressions;

namespace ContentBuilder.Tests.Tables;

/// <summary>A new player can go from the title through a whole bout in Korean.</summary>
public sealed partial class KoreanTests
{
    /// <summary>Texts that are still being written may wait for their translation: until then they are said in English.</summary>
    const int MayWait = 30;

    static readonly string[] _road = ["creation", "countries", "lobby", "flow", "fight", "arcade"];

    [Test]
    public void TheFirstBoutIsKorean()
    {
        var content = Path.Combine(OwnContent.Checkout(), "content");
        var korean = Ids([.. Directory.GetFiles(Path.Combine(content, "tables/ko_KRTable")), Path.Combine(content, "strings/ko_KR.yaml")]);
        var road = Ids([.. _road.Select(name => Path.Combine(content, $"tables/en_USTable/{name}.yaml")), Path.Combine(content, "strings/en_US.yaml")]);

        var missing = road.Except(korean, StringComparer.OrdinalIgnoreCase).ToArray();
        Warn.Unless(missing, Is.Empty, "without a text in content/tables/ko_KRTable");
        Assert.That(missing, Has.Length.LessThan(MayWait));
    }

    /// <summary>Grades and whatever else is counted have a name for each step, as in English. Only effects of skills may share a word.</summary>
    [Test]
    public void EachStepHasAWordOfItsOwn()
    {
        var (english, korean) = (Texts("en_US"), Texts("ko_KR"));
        var alike = korean.Keys.Where(id => english.ContainsKey(id) && !id.StartsWith("Buff_", StringComparison.Ordinal))
            .GroupBy(id => (Number().Replace(id, ""), korean[id])).Where(same => same.Select(id => english[id]).Distinct().Count() > 1);
        Assert.That(alike.Select(same => string.Join(" and ", same)), Is.Empty);
    }

    static Dictionary<string, string> Texts(string language) => Directory.GetFiles(Path.Combine(OwnContent.Checkout(), $"content/tables/{language}Table"))
        .SelectMany(File.ReadLines).Select(line => Id().Match(line)).Where(id => id.Success)
        .ToDictionary(id => id.Groups[1].Value, id => id.Groups[2].Value.Trim('"'));

    static IEnumerable<string> Ids(string[] files) => files.SelectMany(File.ReadLines).Select(line => Id().Match(line)).Where(id => id.Success).Select(id => id.Groups[1].Value);

    [GeneratedRegex(@"^([\w-]+): *(.*)")] private static partial Regex Id();

    [GeneratedRegex(@"\d+")] private static partial Regex Number();
}
