using System.Text.RegularExpressions;
using Engine;

namespace Desktop;

/// <summary>What a player has before his eyes, but for the bar with his purse: words with their numbers, pictures and frames, ticks, gauges, and what can be pressed.</summary>
static partial class View
{
    /// <summary>The same as long as time alone changes something. It tells what the last frame has laid out.</summary>
    public static string[] Read() =>
    [
        .. from screen in ScreenRoot.all
           from part in screen.sceneObject.AllBelow<SceneComponent>()
           let said = Passing().Replace(Say(part), "")
           where said.Length > 0 && !Choices.IsInBar(part.sceneObject.path)
           select said,
    ];

    /// <summary>A toast has come since then. It may be gone: while the server answers, seconds fly.</summary>
    public static bool HasToasted(double since) => ScreenRoot.all.SelectMany(screen => screen.sceneObject.AllBelow<UIToast>(hiddenToo: true))
        .SelectMany(toast => toast.sceneObject.AllBelow<TextWidget>(hiddenToo: true)).Any(text => text.shownSince > since);

    static string Say(SceneComponent part) => part switch
    {
        TextWidget text => Choices.IsSeen(text) ? TextLayout.Strip(text.text ?? "") : "",
        UISprite picture => Choices.IsSeen(picture) ? picture.spriteName : "",
        UIToggle tick => $"{tick.value}",
        PushButton button => $"{button.isEnabled}",
        ProgressBar gauge and not ScrollBar => $"{gauge.value:0%}",
        _ => "",
    };

    /// <summary>Seconds run down, people blink and talk, and a button lights up under the mouse.</summary>
    [GeneratedRegex(@"\d+ s\b|_(Half|Open|Blink|hover|pressed)$")]
    private static partial Regex Passing();
}
