using System.Text.RegularExpressions;

namespace Game.Tests.Resources;

/// <summary>A sound of a wrong name is only a silence: nobody would hear of it.</summary>
public sealed partial class SoundNamesTests
{
    [Test]
    public void CodePlaysWhatThereIs()
    {
        var house = OwnContent.Checkout();
        var known = Name().Matches(File.ReadAllText(Path.Combine(house, "content", "objects", "sounds.yaml"))).Select(name => name.Groups[1].Value).ToHashSet();
        var played = Directory.EnumerateFiles(Path.Combine(house, "game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Call().Matches(File.ReadAllText(file))).Select(call => call.Groups[1].Value).ToHashSet();

        Assert.That(played, Is.Not.Empty);
        Assert.That(played.Except(known), Is.Empty);
    }

    [GeneratedRegex("""^\s+(\w+): \{ clips:""", RegexOptions.Multiline)]
    private static partial Regex Name();

    [GeneratedRegex("""Sounds\.Play\("(\w+)"\)""")]
    private static partial Regex Call();
}
