using System.Text.RegularExpressions;

namespace Unused;

/// <summary>
/// Lists methods and properties that nothing uses: no code, no template, no graph. Tests don't count, since they use what they test; but for
/// general tools they do, as those are there for whoever comes next.
/// A word given to it keeps only types whose full name holds that word.
/// </summary>
static partial class List
{
    static readonly string[] _ours = ["Engine", "Rules", "Game", "Server", "Desktop", "ContentBuilder", "Bench", "Bouts", "Career", "LoginTool"];

    static readonly string[] _tools = [
        "Engine.", "QuorinsKit.", "ContentBuilder.Build.", "Desktop.HudStage", "Game.Core.", "Game.Resources.", "Game.UI.Framework.Panels.",
        "Rules.Ciphers.", "Rules.Common.", "Rules.Formulas.MathExt", "Rules.Tables.", "Rules.Wire.",
    ];

    static void Main(string[] args)
    {
        var checkout = FolderAbove("content/screens");
        var (named, tested) = (WordsIn($"{checkout}/content", "*.yaml"), WordsIn($"{checkout}/tests", "*.cs"));

        var program = new ProgramCode(_ours);
        var unused = program.Members
            .Where(member => !program.IsUsed(member) && !named.Contains(member.Name))
            .Where(member => !tested.Contains(member.Name) || !Array.Exists(_tools, tool => member.Type.StartsWith(tool, StringComparison.Ordinal)))
            .Where(member => args is not [var word, ..] || member.Type.Contains(word, StringComparison.OrdinalIgnoreCase))
            .GroupBy(member => member.Type).OrderBy(type => type.Key, StringComparer.Ordinal).ToList();

        foreach (var type in unused)
            Console.WriteLine($"{type.Key}: {string.Join(", ", type.Select(member => member.Name))}");
        Console.WriteLine($"{unused.Sum(type => type.Count())} members have no caller.");
    }

    static HashSet<string> WordsIn(string folder, string files) => Directory.EnumerateFiles(folder, files, SearchOption.AllDirectories)
        .SelectMany(file => Words().Matches(File.ReadAllText(file)).Select(word => word.Value)).ToHashSet();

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
    private static partial Regex Words();
}
