using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Text.RegularExpressions;

namespace Game.UI.Framework;

/// <summary>
/// A popup or panel without a template opens nothing, and says nothing. So every name in the code of the game that looks like
/// one, and every path below "prefabs/", must lead to a template.
/// </summary>
public sealed partial class ScreenNameCheck : IContentCheck
{
    public IEnumerable<string> Faults()
    {
        var coming = AssetLoader.Load<ComingScreens>(nameof(ComingScreens))!.names.ToHashSet();
        foreach (var text in Literals().Distinct().Order(StringComparer.Ordinal))
        {
            if (PathOf(text) is not { } path)
                continue;
            if (AssetLoader.LoadAll<SceneObject>(path).Count == 0 && !coming.Contains(text))
                yield return $"Code asks for '{text}': there is no template {path}. Draw it, or name it in ComingScreens.yaml until then";
        }
    }

    /// <summary>None: the text names no screen.</summary>
    static string? PathOf(string text) =>
        text.StartsWith("prefabs/", StringComparison.OrdinalIgnoreCase) ? text.EndsWith('/') || text.Contains('{') ? null : text
        : !ScreenName().IsMatch(text) || text.StartsWith("On", StringComparison.Ordinal) ? null
        : text.EndsWith("Popup", StringComparison.Ordinal) ? $"prefabs/ui/popups/{text}" : $"prefabs/ui/panel/{text}";

    /// <summary>All texts that stand in the code.</summary>
    static unsafe IEnumerable<string> Literals()
    {
        if (!typeof(ScreenNameCheck).Assembly.TryGetRawMetadata(out var start, out var length))
            return [];

        var reader = new MetadataReader(start, length);
        var texts = new List<string>();
        for (var at = MetadataTokens.UserStringHandle(1); !at.IsNil; at = reader.GetNextHandle(at))
            texts.Add(reader.GetUserString(at));
        return texts;
    }

    [GeneratedRegex("^[A-Z][A-Za-z0-9]+(Popup|Panel)$")] private static partial Regex ScreenName();
}
