using System.Text.RegularExpressions;

namespace Game.Tests.Resources;

/// <summary>A sound of a wrong name is only a silence, and one that nobody plays is made and kept for nothing: neither would be noticed.</summary>
public sealed partial class SoundNamesTests
{
    static readonly string _house = OwnContent.Checkout();

    static readonly HashSet<string> _known = [.. Item().Matches(File.ReadAllText($"{_house}/content/objects/sounds.yaml")).Select(name => name.Groups[1].Value)];

    static readonly HashSet<string> _asked = [.. Files("game", "*.cs").SelectMany(AskedInCode), .. Files("content", "*.yaml").SelectMany(AskedInContent)];

    [Test]
    public void EachNameHasASound() => Assert.That(_asked.Where(name => !_known.Any(sound => IsMeant(sound, name))), Is.Empty);

    [Test]
    public void EachSoundIsPlayed() => Assert.That(_known.Where(sound => !_asked.Any(name => IsMeant(sound, name))), Is.Empty);

    /// <summary>Some names are made of a beginning and what was punched or trained.</summary>
    static bool IsMeant(string sound, string name) => sound == name || sound.StartsWith($"{name.TrimEnd('_')}_", StringComparison.Ordinal);

    /// <summary>Names that stand in a call, and those of the constants and settings that it names.</summary>
    static IEnumerable<string> AskedInCode(string file)
    {
        var text = File.ReadAllText(file);
        return Call().Matches(text).Select(call => call.Groups[1].Value).SelectMany(asked =>
            Literal().Matches(asked).Concat(Word().Matches(asked).SelectMany(word => Regex.Matches(text, $@"\b{word.Value} = ""(\w+)"""))).Select(name => name.Groups[1].Value));
    }

    /// <summary>Settings and columns whose names speak of sound.</summary>
    static IEnumerable<string> AskedInContent(string file)
    {
        string[]? head = null;
        foreach (var line in File.ReadLines(file))
        {
            foreach (var name in Setting().Matches(line).SelectMany(setting => Name().Matches(setting.Groups[1].Value)))
                yield return name.Value;

            var cells = line.Split('|', StringSplitOptions.TrimEntries);
            if (cells.Length < 3)
                head = null;
            else if (head == null)
                head = cells;
            else
                foreach (var (column, cell) in head.Zip(cells).Where(one => one.Second.Length > 0 && Sounding().IsMatch(one.First)))
                    yield return cell;
        }
    }

    /// <summary>But for the sounds themselves, and texts for players.</summary>
    static IEnumerable<string> Files(string folder, string kind) => Directory.EnumerateFiles($"{_house}/{folder}", kind, SearchOption.AllDirectories)
        .Where(file => !file.EndsWith("objects/sounds.yaml", StringComparison.Ordinal) && !Regex.IsMatch(file, "/obj/|/bin/|content/sounds/|_(US|KR)Table"));

    [GeneratedRegex("""^\s+(\w+): \{ clips:""", RegexOptions.Multiline)] private static partial Regex Item();

    [GeneratedRegex("""(?:Sounds\.(?:Play|Stop)\w*|\bPlay(?:RollUp|Music)|(?:Sfx|Audio|Sound)Name =|SetSound)\(?([^;]*);""")] private static partial Regex Call();

    [GeneratedRegex("(?<!\\$)\"(\\w+)\"")] private static partial Regex Literal();

    [GeneratedRegex(@"\b[A-Za-z_]\w*\b")] private static partial Regex Word();

    [GeneratedRegex("""\b(?:\w*(?:[Ss]ound|[Ss]fx|SFX|[Aa]udio|snd|BGM)\w*|GameSceneBgm,.*Resource): (\[[^\]]*\]|"?[\w{}]+)""")] private static partial Regex Setting();

    [GeneratedRegex(@"(?<![{\w])(?!self\b)\w+(?!\w*\})")] private static partial Regex Name();

    [GeneratedRegex("Sound|SFX|Audio|BGM|music|sound")] private static partial Regex Sounding();
}
