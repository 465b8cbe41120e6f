using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Velmora.UI;

namespace Desktop;

/// <summary>Something on the screen that a finger meets now.</summary>
sealed partial record Pressable(SceneObject Thing, Vector2 Pixel)
{
    /// <summary>Never pressed: after these the account or the program would be gone, and the rest of the presses would meet nothing.</summary>
    static readonly string[] _leftAlone =
    [
        "ExitPopup/Frame/Foot/quit", "ExitPopup/Frame/Foot/leave",      // ends the program
        "signOut", "deleteAccount",                                     // a guest doesn't get his account back
    ];

    /// <summary>Enter would press one of them: it takes the yellow button of a window.</summary>
    public static bool IsEnterLeftAlone => UIPopupManager.instance.CurPopup?.sceneObject.AllBelow<UICustomButton>()
        .Exists(static button => button.normalSprite == "main" && IsLeftAlone(button.sceneObject.path)) == true;

    /// <summary>The same for all rows of a list.</summary>
    public string Name { get; } = Numbers().Replace(Thing.path.TrimStart('/'), "#");

    public string Caption => Thing.GetBelow<TextWidget>()?.text is { Length: > 0 } text && TextLayout.Strip(text).Replace('\n', ' ') is var read ? read[..Math.Min(read.Length, 60)] : "";

    /// <summary>It leads on, and a child presses it without reading.</summary>
    public bool IsYellow => Thing.Get<UICustomButton>() is { isEnabled: true } && Thing.Get<UISprite>()?.spriteName.StartsWith("main", StringComparison.Ordinal) == true;

    /// <summary>Something answers a press on it, and be it that it says why not.</summary>
    public bool Hears => Thing.Get<PushButton>() != null || Thing.AllOn<SceneComponent>().Exists(IsListener);

    /// <summary>It looks like a button, and nobody has said what it does.</summary>
    public bool IsDeaf => Thing.Get<PushButton>() is { isEnabled: true, onClick.count: 0 } button && button is not UICustomButton { onPress.count: > 0 } and not UICustomButton { onRelease.count: > 0 }
        && !Thing.AllOn<SceneComponent>().Exists(IsListener);

    /// <summary>In the order of their paths, so that a number leads to the same press again.</summary>
    /// <param name="isWanted">Whoever wants only some need not wait until all are looked at.</param>
    public static List<Pressable> All(Func<SceneObject, bool>? isWanted = null)
    {
        var (width, height) = (Backend.graphics.width, Backend.graphics.height);
        return
        [
            .. SceneObject.FindAll<TouchArea>().Where(area => isWanted?.Invoke(area.sceneObject) != false).Select(area => (area.sceneObject, pixel: Eyes.PixelOf(area.sceneObject)))
                .Where(at => at.pixel is { } pixel && pixel.X >= 0 && pixel.Y >= 0 && pixel.X < width && pixel.Y < height && ReferenceEquals(TouchDispatcher.Pick(pixel), at.sceneObject))
                .Select(at => new Pressable(at.sceneObject, at.pixel!.Value)).Where(static one => !IsLeftAlone(one.Name))
                .OrderBy(one => one.Thing.path, StringComparer.Ordinal).ThenBy(one => one.Pixel.Y).ThenBy(one => one.Pixel.X),
        ];
    }

    static bool IsLeftAlone(string path) => Array.Exists(_leftAlone, name => path.EndsWith(name, StringComparison.Ordinal));

    /// <summary>Sounds and movements are no answer to a press.</summary>
    static bool IsListener(SceneComponent component) => component is not (UIPlaySoundToolkit or TweenManager or PushButton)
        && (Callable.All(component.GetType(), "OnClick").Length > 0 || Callable.All(component.GetType(), "OnPress").Length > 0);

    [GeneratedRegex(@"\d+")]
    internal static partial Regex Numbers();
}
