namespace Game.Features.Leagues.Opponents;

/// <summary>The sponsor who backs a boxer. Whoever points at it reads what that does in the ring.</summary>
public sealed class UIBoxerInfoSponsor : SceneComponent
{
    public UISprite brand = null!;
    public UILabel level = null!;
    public UICommonToolTipHelper more = null!;

    /// <param name="isPlayer">With what the player's staff makes of it.</param>
    public void Set(EquppiedVIP? sponsor, bool isPlayer = false)
    {
        var option = SponsorManager.GetUserSponsorOption(sponsor);
        sceneObject.active = option != null;
        if (option == null)
            return;

        brand.SetSprite(option.Icon);
        level.text = $"{option.Level}";
        (more.onOpen, more.onClose) = (() => UIVipTooltip.OnTooltipStart(sceneObject, option, isPlayer), UIVipTooltip.OnTooltipEnd);
    }
}
