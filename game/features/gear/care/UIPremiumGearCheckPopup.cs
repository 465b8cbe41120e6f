namespace Game.Features.Gear.Care;

/// <summary>What is about to happen to gear.</summary>
public enum GearCheckType
{
    Sell = 0, Upgrade, Donate, Dismantle, OptionChange, OptionValueChange,
}

/// <summary>Says what good things would be lost, and lets the player go on or not.</summary>
public sealed class UIPremiumGearCheckPopup : UIPopupActivity
{
    public const string POPUP_NAME = "PremiumGearCheckPopup", IGNORE_OPTION_VALUE_CHANGE_POPUP = "IGNORE_OPTION_VALUE_CHANGE_POPUP";

    /// <summary>Put together here, since a text that ends like this is taken for a popup of its own.</summary>
    public static readonly string IGNORE_PREMIUM_GEAR_CHECK_POPUP_KEY = string.Concat("Ignore", POPUP_NAME);

    public static readonly IntentKey<GearCheckType> GEAR_CHECK_TYPE = new();
    public static readonly IntentKey<int> EXCLUSIVE_COUNT = new(), OMEGA_COUNT = new(), MAX_OPTION_VALUE_COUNT = new();

    /// <summary>The key of a text about gear that is good for other reasons.</summary>
    public static readonly IntentKey<string> HIGH_RARITY_GEAR = new();

    /// <summary>The best of all that would go, or the piece that changes.</summary>
    public static readonly IntentKey<GearItem> BEST_GEAR = new();

    GearCheckType _gearCheckType;

    public UILabel content = null!;
    public UINamedGear best = null!;
    public UILabelHelper exclusiveCountLabel = null!, omegaCountLabel = null!;

    /// <summary>Don't ask again.</summary>
    public UIToggle toggle = null!;

    /// <summary>Where the player's wish not to be asked is kept: options have one of their own.</summary>
    public static string IgnoreKey(GearCheckType type) =>
        type is GearCheckType.OptionChange or GearCheckType.OptionValueChange ? IGNORE_OPTION_VALUE_CHANGE_POPUP : IGNORE_PREMIUM_GEAR_CHECK_POPUP_KEY;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        toggle.value = false;
        _gearCheckType = it.Get(GEAR_CHECK_TYPE);
        content.SetTextWithId($"Popup_PremiumCheck_{_gearCheckType}");
        best.Show(it.Get(BEST_GEAR));

        var (exclusive, options, other) = (it.Get(EXCLUSIVE_COUNT), it.Get(MAX_OPTION_VALUE_COUNT), it.Get(HIGH_RARITY_GEAR) ?? "");
        exclusiveCountLabel.sceneObject.active = exclusive > 0 || options > 0 || other.Length > 0;
        if (exclusive > 0)
            exclusiveCountLabel.SetTextWithId("Popup_PremiumCheck_Exclusive_Count", [exclusive]);
        else if (options > 0)
            exclusiveCountLabel.SetTextWithId("Popup_PremiumCheck_MaxOptionRarity_Count", [options]);
        else
            exclusiveCountLabel.SetTextWithId(other);
        omegaCountLabel.sceneObject.active = it.Get(OMEGA_COUNT) > 0;
        omegaCountLabel.DoRefresh([it.Get(OMEGA_COUNT)]);
    }

    public override void OnOK()
    {
        if (toggle.value)
            CommonUtil.SetBool(IgnoreKey(_gearCheckType), true);
        base.OnOK();
    }
}
