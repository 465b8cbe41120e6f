namespace Velmora.UI;

/// <summary>How prices and grades look on all screens: <c>content/settings/UIPresetDataContainer.yaml</c>.</summary>
public sealed class UIPresetDataContainer : SettingsAsset
{
    /// <summary>What is paid with one kind of money.</summary>
    public sealed class ButtonStyle
    {
        /// <summary>A kind of money by name, a letter of the shop's rows, or "USD".</summary>
        public string priceType = "";

        /// <summary>Empty: the price stands without an icon.</summary>
        public string priceIcon = "";

        /// <summary>Whose amount decides whether the player can pay.</summary>
        public AssetType asset;

        public Color defaultColor = Color.white, hover = Color.white, pressed = Color.white;
        public Color disabledColor = Color.white, disabledHoverColor = Color.white, disabledPressedColor = Color.white;
    }

    /// <summary>The caption and the ground of a grade.</summary>
    public sealed class GearIconStyle
    {
        public Rarity rarity;
        public string stringId = "", spriteName = "";
        public Color labelColor = Color.white, backgroundColor = Color.white;
    }

    static UIPresetDataContainer? _instance;

    public List<ButtonStyle> buttonStyles = [];
    public List<GearIconStyle> gearIconStyles = [];

    public static UIPresetDataContainer instance => _instance ??= AssetLoader.Load<UIPresetDataContainer>(nameof(UIPresetDataContainer)) ?? new();

    public ButtonStyle? GetButtonStyle(string priceType) => buttonStyles.Find(s => s.priceType == priceType);

    /// <summary>Which kind of money such a picture stands for; none for all others.</summary>
    public AssetType GetMoney(string icon)
    {
        foreach (var style in buttonStyles)
            if (icon.Length > 0 && style.priceIcon == icon)
                return style.asset;
        return AssetType.Invalid;
    }

    public GearIconStyle? GetGearIconStyle(Rarity rarity) => gearIconStyles.Find(s => s.rarity == rarity);

    public void SetGearIconStyle(UILabelHelper label, UISprite? bg, Rarity rarity, bool isIgnoreBG = false)
    {
        if (GetGearIconStyle(rarity) is not { } style)
            return;
        label.sceneObject.active = true;
        label.SetTextWithId(style.stringId);
        label.GetLabelAll(l => l.color = style.labelColor);
        if (bg != null && !isIgnoreBG)
            (bg.spriteName, bg.color) = (style.spriteName, style.backgroundColor);
    }
}
