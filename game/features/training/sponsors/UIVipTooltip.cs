namespace Game.Features.Training.Sponsors;

/// <summary>What a sponsor does in the ring, over any icon of his.</summary>
public static class UIVipTooltip
{
    /// <param name="isPlayer">With what the player's staff makes of it: they work for him alone.</param>
    public static void OnTooltipStart(SceneObject icon, UserSponsorOption userSponsorOption, bool isPlayer) =>
        UICommonToolTip.OnTooltipStart(icon, StringTable.Instance.GetItem(userSponsorOption.Name),
            $"{UISponsorInfo.DescOf(userSponsorOption, isPlayer)} {StringTable.Instance.Format("Scene_SponsorDetail_Benefit_OptionChance", userSponsorOption.ExecutionValue)}", 0.1f);

    public static void OnTooltipEnd() => UICommonToolTip.OnToolTipEnd();
}
