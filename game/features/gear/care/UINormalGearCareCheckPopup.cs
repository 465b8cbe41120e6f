namespace Game.Features.Gear.Care;

/// <summary>Asks whether this piece is worth what growing takes from its grade on.</summary>
public sealed class UINormalGearCareCheckPopup : UIPopupActivity
{
    public const string PREFAB_NAME = "NormalGearCareCheckPopup", IGNORE_NORMAL_GEAR_CARE_CHECK_POPUP_KEY = "IGNORE_NORMAL_GEAR_CARE_CHECK_POPUP_KEY";

    public static readonly IntentKey<Action> INTENT_KEY_CLOSE_ACTION = new();
    public static readonly IntentKey<GearItem> GEAR = new();

    Action? _onSuccess;

    /// <summary>Don't ask again.</summary>
    public UIToggle _toggle = null!;
    public UINamedGear _gear = null!;

    public static void Show(GearItem gear, Action onSuccess)
    {
        if (CommonUtil.GetBool(IGNORE_NORMAL_GEAR_CARE_CHECK_POPUP_KEY))
            onSuccess();
        else
            UIPopupUtil.ShowPopup(PREFAB_NAME, new() { { INTENT_KEY_CLOSE_ACTION, onSuccess }, { GEAR, gear } });
    }

    public override void OnCreate(Intent it)
    {
        _toggle.value = false;
        _onSuccess = it.Get(INTENT_KEY_CLOSE_ACTION);
        _gear.Show(it.Get(GEAR));
    }

    public override void OnOK()
    {
        base.OnOK();
        if (_toggle.value)
            CommonUtil.SetBool(IGNORE_NORMAL_GEAR_CARE_CHECK_POPUP_KEY, true);
        _onSuccess?.Invoke();
    }
}
