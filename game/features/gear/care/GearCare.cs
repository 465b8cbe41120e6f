namespace Game.Features.Gear.Care;

/// <summary>Asks before something good is lost, until the player no longer wants to be asked.</summary>
public static class GearCare
{
    static int Good => (int)ConstantTable.Instance[ConstantsType.NormalGearCareCheckGrade];

    /// <summary>Before gear is sold, taken apart or used up.</summary>
    public static void BeforeLosing(GearCheckType type, List<GearItem> lost, OnClickAction goOn)
    {
        var (exclusive, omega) = GameItemManager.CheckGearPremiumCount(lost.ConvertAll(gear => gear.sn));
        var isGood = lost.Exists(gear => gear.Rarity >= Good);
        if (exclusive + omega > 0 || isGood)
            UIPopupShortcut.ShowPremiumGearCheckPopup(type, exclusive, omega, goOn, isGood ? "Popup_PremiumCheck_HighRarity" : "");
        else
            goOn();
    }

    /// <summary>Before much goes into gear that is no maker's best line.</summary>
    public static void BeforeGrowing(GearItem gear, Action goOn)
    {
        if (gear.premiumGear == PremiumGearType.Normal && gear.Rarity >= Good && gear.Rarity < (int)Rarity.Max)
            UINormalGearCareCheckPopup.Show(goOn);
        else
            goOn();
    }
}
