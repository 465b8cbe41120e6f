namespace Velmora.UI;

/// <summary>The looks of all buttons: <c>content/settings/ButtonStyleController.yaml</c>.</summary>
public sealed class ButtonStyleController : SettingsAsset
{
    static ButtonStyleController? _instance;

    public DisableButtonStyle disableStyle = new();
    public List<BasicButtonStyle> basicStyleList = [];

    public static ButtonStyleController Instance => _instance ??= AssetLoader.Load<ButtonStyleController>(nameof(ButtonStyleController)) ?? new();

    public BasicButtonStyle? Get(string? key) => string.IsNullOrEmpty(key) ? null : basicStyleList.Find(s => s.key == key);

    /// <summary>The first is 1.</summary>
    public BasicButtonStyle? Get(int keyIdx) => basicStyleList.ElementAtOrDefault(keyIdx - 1);

    /// <summary>The style that a button has by name or by colour.</summary>
    public BasicButtonStyle? Get(UICustomButton button) => basicStyleList.Find(s => s.key == button.Key || s.IsEquals(button));

    /// <summary>A style without a name, with what the button shows now.</summary>
    public static BasicButtonStyle GetCustomStyle(UICustomButton button) => new(button.defaultColor, button.pressed ?? button.defaultColor);

    /// <summary>False: there is no such style, or no button.</summary>
    public static bool ChangeButtonStyle(string styleKey, UICustomButton? targetButton)
    {
        if (targetButton == null || Instance.Get(styleKey) is not { } style)
            return false;
        if (targetButton.Key == style.key)
            return true;
        targetButton.Key = style.key;
        style.Apply(targetButton);
        return true;
    }
}
