namespace Game.Features.Gear.Catalogue;

/// <summary>A design of gear over whatever screen asks about it.</summary>
public sealed class UIGearPotentialPowerGearInfoPopup : UIPopupActivity
{
    public const string NAME = "GearPotentialPowerGearInfoPopup";

    public static readonly IntentKey<GearItemData> INTENT_GEAR_ITEM_DATA = new();

    /// <summary>The arrows to the other grades are missing then.</summary>
    public static readonly IntentKey<bool> INTENT_SHOW_ONLY_THIS_ITEM = new();

    /// <summary>The player is in the middle of something.</summary>
    public static readonly IntentKey<bool> INTENT_HIDE_OK_BUTTON = new();

    public UIGearDesignView _design = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_GEAR_ITEM_DATA) is not { } row)
        {
            OnCancel();
            return;
        }

        _design.onLeave = OnCancel;
        _design.Show(row, it.Get(INTENT_SHOW_ONLY_THIS_ITEM), it.Get(INTENT_HIDE_OK_BUTTON));
    }
}
