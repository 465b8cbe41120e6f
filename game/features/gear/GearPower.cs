namespace Game.Features.Gear;

/// <summary>What gear makes of a boxer's power, the one number for how strong he is.</summary>
public static class GearPower
{
    public static long Of(int boxer) => AccountDataManager.UserData is { } player ? UIStatsPopup.GetUITotalValue(player.StatSystem, boxer) : 0;

    /// <summary>As if he wore a piece in one of his places.</summary>
    public static long With(BaseCharacterData boxer, GearSlotType place, GearItem gear)
    {
        if (AccountDataManager.UserData is not { } player)
            return 0;

        var (worn, tried) = (boxer.GetEquippedGearItem(place), new GearStatTable());
        tried.SetGearData(boxer.ID, [.. boxer.GetEquippedAllGearItemList().Where(other => other.sn != worn?.sn), gear], boxer.EquippedOmegaSet, player.GearPotentialList);
        return UIStatsPopup.GetUITotalValue(new UserStatSystemBuilder(boxer).AddData(tried).Build(), boxer.ID);
    }

    /// <summary>Tells large what a change has made of it, if it was for the better.</summary>
    public static void Tell(int boxer, long before)
    {
        if (Of(boxer) is var now && now > before)
            ToastPower.Create(before, now).ShowPower();
    }
}
