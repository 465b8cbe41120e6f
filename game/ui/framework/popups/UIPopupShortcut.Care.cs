namespace Game.UI.Framework.Popups;

// Questions before good gear goes
public static partial class UIPopupShortcut
{
    /// <param name="highRarityText">Said where neither exclusive nor omega gear is among it.</param>
    public static void ShowPremiumGearCheckPopup(GearCheckType type, int exclusiveCount, int omegaCount, OnClickAction onOK, string highRarityText = "") => Ask(type, onOK, new()
    {
        { UIPremiumGearCheckPopup.EXCLUSIVE_COUNT, exclusiveCount }, { UIPremiumGearCheckPopup.OMEGA_COUNT, omegaCount }, { UIPremiumGearCheckPopup.HIGH_RARITY_GEAR, highRarityText },
    });

    /// <summary>Nobody is asked where no option of the highest grade would go.</summary>
    public static void ShowPremiumGearCheckPopup(GearCheckType type, int maxOptionValueCount, OnClickAction onOK)
    {
        if (maxOptionValueCount > 0)
            Ask(type, onOK, new() { { UIPremiumGearCheckPopup.MAX_OPTION_VALUE_COUNT, maxOptionValueCount } });
        else
            onOK();
    }

    static void Ask(GearCheckType type, OnClickAction onOK, Intent it)
    {
        if (CommonUtil.GetBool(UIPremiumGearCheckPopup.IgnoreKey(type)))
        {
            onOK();
            return;
        }

        it.Add(UIPremiumGearCheckPopup.GEAR_CHECK_TYPE, type);
        it.Add(UIPopupActivity.ON_OK, onOK);
        UIPopupUtil.ShowPopup(UIPremiumGearCheckPopup.POPUP_NAME, it);
    }
}
