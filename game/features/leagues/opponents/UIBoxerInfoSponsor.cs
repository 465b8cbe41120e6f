namespace Game.Features.Leagues.Opponents;

/// <summary>The sponsor who backs a boxer. Whoever points at it reads what that does in the ring.</summary>
public sealed class UIBoxerInfoSponsor : SceneComponent
{
    UserSponsorOption? _sponsorOption;

    /// <summary>The player's own: his staff makes more of it.</summary>
    bool isPlayer;

    public UISprite brand = null!;
    public UILabel level = null!;
    public UICommonToolTipHelper more = null!;

    /// <param name="sponsorOption">None for one whom nobody backs.</param>
    public void Set(UserSponsorOption? sponsorOption, bool isPlayer)
    {
        (_sponsorOption, this.isPlayer) = (sponsorOption, isPlayer);
        sceneObject.active = sponsorOption != null;
        brand.SetSprite(sponsorOption?.Icon ?? "");
        level.text = $"{sponsorOption?.Level}";
    }

    protected override void Created() => (more.onOpen, more.onClose) = (OnPressTooltip, OnReleaseTooltip);

    void OnPressTooltip() => UIVipTooltip.OnTooltipStart(sceneObject, _sponsorOption!, isPlayer);

    static void OnReleaseTooltip() => UIVipTooltip.OnTooltipEnd();
}
