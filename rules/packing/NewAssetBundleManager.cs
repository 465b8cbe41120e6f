namespace Rules.Packing;

/// <summary>
/// Says which bundle holds a timeline. Those that one fight wants together lie together, whichever boxer they show. What builds the
/// bundles and what opens them must agree, so a name never changes.
/// </summary>
public static partial class NewAssetBundleManager
{
    /// <summary>The first that the beginning of a name contains decides.</summary>
    static readonly string[] _categories =
    [
        "block", "breaktime", "miss", "clan", "down", "equipments", "hit", "megapunch", "qte", "roundintro", "skillshoppreview", "supercombo", "vip",
    ];

    static readonly string[] _grades = ["common", "rare", "superior", "unique", "epic", "legendary"];

    /// <summary>What the whole name must contain.</summary>
    static readonly (string[] words, string bundle)[] _bossFights =
    [
        (["bossbattle_2"], "qte_bb02"), (["bossbattle_3"], "qte_bb03"),
        (["bossbattle_4", "gameresult"], "qte_bb04_gameresult"), (["bossbattle_4", "phase_1"], "qte_bb04_phase1"),
        (["bossbattle_4", "phase_2"], "qte_bb04_phase2"), (["bossbattle_4"], "qte_bb04"),
        (["changephase_1"], "qte_cp01"), (["changephase_2"], "qte_cp02"),
    ];

    static readonly ConcurrentDictionary<string, string> _assetBundlenames = [];

    public static string GetAssetBundleName(string pathName) => _assetBundlenames.GetOrAdd(pathName, static path => MakeBundleName(path.ToLowerInvariant()));

    static string MakeBundleName(string name)
    {
        var parts = Digits().Replace(name.Replace("_pc", "").Replace("_npc", ""), "").Replace("__", "_").Split('_');
        var category = parts.Length < 2 ? null : _categories.FirstOrDefault(parts[0].Contains);
        return category switch
        {
            null => "etc",
            "breaktime" => parts.Length > 2 && parts[2].Length > 0 ? $"breaktime_{parts[2]}" : category,
            "down" => parts[1].Length > 0 ? $"down_{parts[1]}" : "down_etc",
            "equipments" => $"equipments_{parts[1]}",
            "hit" => MakeHitBundleName(parts),
            "megapunch" => MakeMegaPunchBundleName(parts, name),
            "qte" => MakeQTEBundleName(parts, name),
            _ => category,
        };
    }

    /// <summary>There are so many hits that ten bundles share each kind, by the next word's first letter.</summary>
    static string MakeHitBundleName(string[] parts)
    {
        if (parts.Length < 3 || new[] { "counter", "critical", "default" }.FirstOrDefault(parts[1].Contains) is not { } kind)
            return "hit_etc";
        return string.Create(CultureInfo.InvariantCulture, $"hit_{kind}_{(parts[2].Length > 0 ? (parts[2][0] - 'a') % 10 : 0):00}");
    }

    /// <summary>The side brings an underscore of its own, so there are two before it.</summary>
    static string MakeMegaPunchBundleName(string[] parts, string name)
    {
        var side = name.Contains("_npc") ? "_npc" : name.Contains("_pc") ? "_pc" : "_unknown";
        if (parts.Length < 3)
            return $"megapunch_etc_{side}";

        var punch = parts[1].Replace("hit", "").Replace("start", "").Replace("test", "");
        if (punch.Length == 0)
            punch = _grades.Any(parts[2].Contains) ? "etc" : parts[2];
        return $"megapunch_{punch}_{side}";
    }

    static string MakeQTEBundleName(string[] parts, string name) =>
        parts.Length < 3 || !parts[1].Contains("bossbattle") ? "qte_etc"
        : _bossFights.FirstOrDefault(fight => fight.words.All(name.Contains)).bundle ?? "qte_etc";

    [GeneratedRegex("[0-9]")]
    private static partial Regex Digits();
}
