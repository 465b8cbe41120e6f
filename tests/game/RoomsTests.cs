using System.Text.RegularExpressions;

namespace Game.Tests;

/// <summary>
/// The rooms of the game stand in an order, and a file looks only into those before its own. What was built otherwise is listed in
/// <c>rooms.txt</c>: nothing new comes to it, and what is mended leaves it.
/// </summary>
public sealed partial class RoomsTests
{
    static readonly string[] _rooms = ["core", "model", "net", "data", "ui", "telemetry", "platform", "resources", "app", "fight", "replay", "match", "features"];

    [Test]
    public void NoFileLooksIntoALaterRoom()
    {
        var house = Path.Combine(OwnContent.Checkout(), "game");
        var files = _rooms.SelectMany((room, place) => Directory.EnumerateFiles(Path.Combine(house, room), "*.cs", SearchOption.AllDirectories)
            .Select(file => (name: Path.GetRelativePath(house, file).Replace('\\', '/'), place, code: Noise().Replace(File.ReadAllText(file), " ")))).ToList();

        // A name that several rooms have says nothing.
        var homes = files.SelectMany(file => Declaration().Matches(file.code).Select(type => (name: type.Groups[1].Value, file.place)))
            .ToLookup(type => type.name, type => type.place).Where(type => type.Distinct().Count() == 1).ToDictionary(type => type.Key, type => type.First());
        var looks = files.SelectMany(file => Word().Matches(file.code).Select(word => homes.GetValueOrDefault(word.Value, -1)).Where(home => home > file.place)
            .Distinct().Select(home => $"{file.name} -> {_rooms[home]}")).ToHashSet();
        var known = File.ReadAllLines(Path.Combine(OwnContent.Checkout(), "tests", "game", "rooms.txt")).ToHashSet();

        Assert.Multiple(() =>
        {
            Assert.That(looks.Except(known).Order(), Is.Empty, "These look into a room that comes after theirs. Let it tell them, or move what they need");
            Assert.That(known.Except(looks).Order(), Is.Empty, "These are mended: take them out of rooms.txt");
        });
    }

    [GeneratedRegex("""//[^\n]*|"(\\.|[^"\\\n])*"|'\\?.'""")]
    private static partial Regex Noise();

    /// <summary>Without those that stand in others: their names are short, and mean many things.</summary>
    [GeneratedRegex(@"^\w[^\n(;=]*\b(?:class|struct|interface|enum|record)\s+(?:struct\s+|class\s+)?([A-Z_e]\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"(?<![.\w])[A-Za-z_]\w+")]
    private static partial Regex Word();
}
