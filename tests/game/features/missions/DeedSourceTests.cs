using System.Text.RegularExpressions;

namespace Game.Tests;

public sealed partial class DeedSourceTests
{
    /// <summary>A goal that counts what nobody reports is never reached, and nothing else tells of it.</summary>
    [Test]
    public void TheServerReportsEachDeed()
    {
        var told = Directory.EnumerateFiles(Path.Combine(OwnContent.Checkout(), "server"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Told().Matches(File.ReadAllText(file)).Select(deed => deed.Groups[1].Value)).ToHashSet();
        Assert.That(Enum.GetNames<Deed>().Except(told), Is.Empty);
    }

    [GeneratedRegex(@"\bDeed\.(\w+)")]
    private static partial Regex Told();
}
