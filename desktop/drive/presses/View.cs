using System.Text.RegularExpressions;
using Engine;

namespace Desktop;

/// <summary>What a player has before his eyes, but for the bar with his purse: words with their numbers, pictures and frames, ticks, gauges, and what can be pressed.</summary>
static partial class View
{
    /// <summary>Equal as long as nothing else shows than what time alone changes. It sees what the last frame has laid out.</summary>
    public static string[] Read() =>
    [
        .. ScreenRoot.all.SelectMany(static screen => screen.sceneObject.AllBelow<SceneComponent>())
            .Select(static part => (part, said: Passing().Replace(Say(part), ""))).Where(static one => one.said.Length > 0 && !one.part.sceneObject.path.Contains("/Static/", StringComparison.Ordinal))
            .Select(static one => one.said),
    ];

    /// <summary>A toast has come since then. It may be gone: while the server answers, seconds fly.</summary>
    public static bool HasToasted(double since) =>
        ScreenRoot.all.SelectMany(static screen => screen.sceneObject.AllBelow<UIToast>(hiddenToo: true)).Any(toast => toast.sceneObject.AllBelow<TextWidget>(hiddenToo: true).Exists(text => text.shownSince > since));

    static string Say(SceneComponent part) => part switch
    {
        Widget { vertices.Count: 0 } => "",
        Widget picture when picture.panel?.IsVisible(picture) != true => "",
        TextWidget text => TextLayout.Strip(text.text ?? ""),
        UISprite picture => picture.spriteName,
        UIToggle tick => $"{tick.value}",
        PushButton button => $"{button.isEnabled}",
        ScrollBar => "",
        ProgressBar gauge => $"{gauge.value:0%}",
        _ => "",
    };

    /// <summary>Seconds run down, people blink and talk, and a button lights up under the mouse.</summary>
    [GeneratedRegex(@"\d+ s\b|_(Half|Open|Blink|hover|pressed)$")]
    private static partial Regex Passing();
}
