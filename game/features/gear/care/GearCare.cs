namespace Game.Features.Gear.Care;

/// <summary>Asks before something good is lost, until the player no longer wants to be asked.</summary>
public static class GearCare
{
    static int Good => (int)ConstantTable.Instance[ConstantsType.NormalGearCareCheckGrade];

    /// <summary>Before gear is sold, taken apart or used up.</summary>
    /// <param name="grows">The piece for which it is used up.</param>
    public static void BeforeLosing(GearCheckType type, List<GearItem> lost, OnClickAction goOn, GearItem? grows = null)
    {
        var (exclusive, omega) = GameItemManager.CheckGearPremiumCount(lost.ConvertAll(gear => gear.sn));
        var missed = lost.FindAll(gear => gear.premiumGear != PremiumGearType.Normal || gear.Rarity >= Good);
        if (GearBoxer.Data is { } boxer)
            missed = [.. missed.Union(GearAdvice.Missed(boxer, lost, grows))];
        if (missed.MaxBy(gear => (gear.Rarity, gear.premiumGear, gear.level)) is { } best)
            UIPopupShortcut.ShowPremiumGearCheckPopup(type, exclusive, omega, goOn, best, missed.Count > 1 ? "Popup_PremiumCheck_HighRarity" : "");
        else
            goOn();
    }

    /// <summary>Before much goes into gear that is no maker's best line.</summary>
    public static void BeforeGrowing(GearItem gear, Action goOn)
    {
        if (gear.premiumGear == PremiumGearType.Normal && gear.Rarity >= Good && gear.Rarity < (int)Rarity.Max)
            UINormalGearCareCheckPopup.Show(gear, goOn);
        else
            goOn();
    }
}
