using System.Text.RegularExpressions;

namespace Unused;

/// <summary>
/// Finds what nothing uses: no code, no template, no graph. Tests don't count, since they use what they test; but for general tools and the
/// places for developers they do, as those are there for whoever comes next.
/// </summary>
public static partial class Search
{
    static readonly string[] _ours = ["Engine", "Rules", "Game", "Server", "Desktop", "ContentBuilder", "Bench", "Bouts", "Career", "LoginTool"];

    static readonly string[] _folders = ["engine", "rules", "game", "server", "desktop", "tools"];

    static readonly string[] _tools = [
        "Engine.", "QuorinsKit.", "ContentBuilder.Build.", "Desktop.", "Game.Core.", "Game.Resources.", "Game.UI.Framework.Panels.",
        "Rules.Ciphers.", "Rules.Common.", "Rules.Formulas.MathExt", "Rules.Tables.", "Rules.Wire.",
    ];

    /// <summary>Each with the type that holds it.</summary>
    public static List<string> Run()
    {
        var checkout = FolderAbove("content/screens");
        var named = WordsIn(Files($"{checkout}/content", "*.yaml"));
        return [.. TypesOf(checkout, named), .. MembersOf(checkout, named)];
    }

    static IEnumerable<string> MembersOf(string checkout, HashSet<string> named)
    {
        var (tested, program) = (WordsIn(Files($"{checkout}/tests", "*.cs")), new ProgramCode(_ours));
        return program.Members
            .Where(member => !program.IsUsed(member) && !named.Contains(member.Name))
            .Where(member => !tested.Contains(member.Name) || !Array.Exists(_tools, tool => member.Type.StartsWith(tool, StringComparison.Ordinal)))
            .Select(member => $"{member.Type}.{member.Name}").Order(StringComparer.Ordinal);
    }

    /// <summary>Compiled code forgets the names of enumerations, so these are looked for in the source: whoever uses a type writes its name once more.</summary>
    static IEnumerable<string> TypesOf(string checkout, HashSet<string> named)
    {
        var code = _folders.SelectMany(folder => Files($"{checkout}/{folder}", "*.cs")).Select(file => Remark().Replace(File.ReadAllText(file), "")).ToList();
        var written = code.SelectMany(text => Word().Matches(text)).CountBy(word => word.Value).ToDictionary();
        return code.SelectMany(text => Declaration().Matches(text)).Where(type => !IsFound(type))
            .Select(type => type.Groups["name"].Value).Where(name => written[name] == 1 && !named.Contains(name)).Order(StringComparer.Ordinal);
    }

    /// <summary>The program looks for some by a mark, or by what they are; components by their names in templates. Those of static ones have members that say more.</summary>
    static bool IsFound(Match type) => type.Groups["mark"].Success || type.Groups["before"].Value.Contains("static", StringComparison.Ordinal)
        || type.Groups["base"].Value is { Length: > 0 } what && what != "SceneComponent";

    static IEnumerable<string> Files(string folder, string kind) => Directory.EnumerateFiles(folder, kind, SearchOption.AllDirectories)
        .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}", StringComparison.Ordinal));

    static HashSet<string> WordsIn(IEnumerable<string> files) => [.. files.SelectMany(file => Word().Matches(File.ReadAllText(file))).Select(word => word.Value)];

    static string FolderAbove(string part)
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            if (Directory.Exists(Path.Combine(folder.FullName, part)))
                return folder.FullName;
        }

        throw new DirectoryNotFoundException($"No folder above has {part}");
    }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex("//.*")]
    private static partial Regex Remark();

    [GeneratedRegex(@"^(?<mark> *\[.*\]\r?\n)?(?<before>[\w ]*)\b(class|struct|enum|interface) +(?<name>\w+)(\(.*?\))?( *: *(?<base>\w+))?", RegexOptions.Multiline)]
    private static partial Regex Declaration();
}
