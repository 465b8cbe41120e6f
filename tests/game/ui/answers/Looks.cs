using System.Reflection;
using System.Text.RegularExpressions;
using Engine;
using Game.UI.Framework.Lists;

namespace Game.Tests.UI.Answers;

/// <summary>All that can be seen of a part of the screen.</summary>
static partial class Looks
{
    public const string Hidden = "hidden";

    /// <summary>So many changes are enough to see what is wrong.</summary>
    const int Most = 18;

    static readonly PropertyInfo _whyNot = typeof(UICustomButton).GetProperty("WhyNot", BindingFlags.Instance | BindingFlags.NonPublic)!;

    static readonly FieldInfo _count = typeof(UIRecyclingScrollView).GetField("itemCount", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>By its place.</summary>
    public static Dictionary<string, string> Of(SceneObject tree) => Of(tree, StateOf);

    /// <param name="stateOf">What one part of a node says; empty for nothing.</param>
    public static Dictionary<string, string> Of(SceneObject tree, Func<SceneComponent, string> stateOf)
    {
        var seen = new Dictionary<string, string>();
        Look(tree.transform, "");
        return seen;

        void Look(Transform place, string path)
        {
            var node = place.sceneObject;
            var name = $"{path}/{node.name}";
            for (var twin = 2; seen.ContainsKey(name); twin++)
                name = $"{path}/{node.name}{twin}";
            seen[name] = !node.active ? Hidden : string.Join(' ', node.AllOn<SceneComponent>().Select(stateOf).Where(state => state.Length > 0));
            if (node.active)
                foreach (var child in place)
                    Look(child, name);
        }
    }

    /// <summary>Also what a grey button answers to whoever presses it all the same, but for how long it will be so.</summary>
    public static Dictionary<string, string> WithReasons(SceneObject tree) => Of(tree, one =>
        one is UICustomButton { isEnabled: false } grey && _whyNot.GetValue(grey) is string { Length: > 0 } why ? $"off '{Span().Replace(TextLayout.Strip(why), "...")}'" : StateOf(one));

    /// <summary>Also each picture, the colours of texts, and all that lists hold.</summary>
    public static Dictionary<string, string> InFull(SceneObject tree) => Of(tree, one => one switch
    {
        TextWidget { text.Length: > 0 } text => $"{StateOf(text)} in {text.color}",
        DropDownList or UIRecyclingScrollView => EntriesOf(one),
        UISprite { alpha: > 0 } picture => $"{picture.spriteName}{(picture.shaderEffect == Engine.UIShaderEffectType.Grayscale ? " in grey" : "")}",
        _ => StateOf(one),
    }).Where(one => one.Value is not ("" or Hidden) && !Spoken().IsMatch(one.Key)).ToDictionary();

    /// <summary>All that lists hold, also while they are closed or end below.</summary>
    public static Dictionary<string, string> Entries(SceneObject tree) => Of(tree, EntriesOf).Where(one => one.Value is not ("" or Hidden)).ToDictionary();

    static string EntriesOf(SceneComponent one) => one switch
    {
        DropDownList choices => $"one of {string.Join(", ", choices.items)}",
        UIRecyclingScrollView list => $"{_count.GetValue(list)} rows",
        _ => "",
    };

    /// <summary>Place by place what was there and what is there now.</summary>
    public static string[] Changes(Dictionary<string, string> before, Dictionary<string, string> now) =>
    [
        .. before.Keys.Union(now.Keys).Where(path => before.GetValueOrDefault(path) != now.GetValueOrDefault(path)).Take(Most)
            .Select(path => $"{path} {before.GetValueOrDefault(path, "-")} => {now.GetValueOrDefault(path, "-")}"),
    ];

    static string StateOf(SceneComponent one) => one switch
    {
        TextWidget text => $"'{TextLayout.Strip(text.text ?? "").ReplaceLineEndings(" ")}'",
        UITexture { mainTexture: { } poster } => CommonResource.Instance.Resources.FirstOrDefault(one => TextureExtensions.GetTextureNameFromUrl(one.Value) == poster.name).Key ?? "",
        UISprite picture when !Ground().IsMatch(picture.spriteName ?? "") => picture.spriteName ?? "",
        PushButton { isEnabled: false } => "off",
        UIToggle { value: true } => "ticked",
        ProgressBar bar => $"{bar.value:0.##}",
        _ => "",
    };

    /// <summary>Coaches and tips say now this, now that, and time passes.</summary>
    [GeneratedRegex("/(says|coachTalk|coachTexture|labelTime|lastAccess|labelQuote)$|/_Tip/")]
    private static partial Regex Spoken();

    [GeneratedRegex(@"\d+ (d|h|min|s)( \d+ (h|min|s))?\b")]
    private static partial Regex Span();

    /// <summary>What lies behind others says nothing.</summary>
    [GeneratedRegex("^(flat|edge|square|outline|shadow|seal|chip|iconslot|boxers$)")]
    private static partial Regex Ground();
}
