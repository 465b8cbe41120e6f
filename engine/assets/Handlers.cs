using System.Text.RegularExpressions;

namespace Engine;

/// <summary>How content files write a call: "Method", "Node.Method" or "Node.Method(argument, …)".</summary>
static partial class Handlers
{
    [GeneratedRegex(@"^(?:(?<target>[^()]+)\.)?(?<method>\w+)\s*(?:\((?<arguments>.*)\))?$")]
    public static partial Regex Notation();

    /// <summary>Cuts at commas outside of quotes and takes the quotes away.</summary>
    public static IEnumerable<string> Arguments(string text) =>
        text.Length == 0 ? [] : ArgumentNotation().Matches(text).Select(m => m.Groups["quoted"].Success ? m.Groups["quoted"].Value : m.Value.Trim());

    [GeneratedRegex("\\s*\"(?<quoted>[^\"]*)\"\\s*|[^,]+")]
    private static partial Regex ArgumentNotation();
}
