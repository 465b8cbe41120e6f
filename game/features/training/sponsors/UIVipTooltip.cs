namespace Game.Features.Training.Sponsors;

/// <summary>What a sponsor does in the ring, over any icon of his. There is one at a time.</summary>
public sealed class UIVipTooltip : SceneComponent
{
    static readonly SingleTooltip<UIVipTooltip> _one = new("Prefabs/UI/UIItems/UIVipTooltip");

    public UILabel skillName = null!, skillDesc = null!;
    public TooltipBox _tooltip = null!;

    /// <param name="isPlayer">With what the player's staff makes of it: they work for him alone.</param>
    public static void OnTooltipStart(Vector3 pos, UserSponsorOption userSponsorOption, bool isPlayer)
    {
        if (_one.Open() is not { } tooltip)
            return;

        tooltip.skillName.SetTextWithId(userSponsorOption.Name);
        tooltip.skillDesc.text = $"{UISponsorInfo.DescOf(userSponsorOption, isPlayer)} {StringTable.Instance.Format("Scene_SponsorDetail_Benefit_OptionChance", userSponsorOption.ExecutionValue)}";
        tooltip._tooltip.Place(pos, above: 40);
    }

    public static void OnTooltipEnd() => _one.Close();
}
