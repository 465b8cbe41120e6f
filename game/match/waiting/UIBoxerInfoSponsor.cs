namespace Game.Match.Waiting;

/// <summary>The sponsor who backs a boxer, or that there is none. Whoever points at it reads what that does in the ring.</summary>
public sealed class UIBoxerInfoSponsor : SceneComponent
{
    const string LEVEL_KEY = "SponsorManage_SponsorInfo_CurrentLevel", NO_SPONSOR_KEY = "SponsorInfo_Level_Lock";

    UserSponsorOption? _sponsorData;

    /// <summary>The player's own: his staff makes more of it.</summary>
    bool isPlayer;

    public UISprite brand = null!;
    public UILabel gradeLabel = null!;
    public UICommonToolTipHelper more = null!;

    /// <param name="sponsorOption">None for one whom nobody backs.</param>
    public void Set(UserSponsorOption? sponsorOption, bool isPlayer)
    {
        (_sponsorData, this.isPlayer) = (sponsorOption, isPlayer);
        sceneObject.active = sponsorOption != null || ContentsUnlock.IsNear("Sponsors");
        brand.SetSprite(sponsorOption?.Icon ?? "sponsor");
        brand.alpha = sponsorOption != null ? 1 : 0.5f;
        gradeLabel.SetTextWithId(sponsorOption != null ? LEVEL_KEY : NO_SPONSOR_KEY, sponsorOption?.Level);
    }

    protected override void Created() => (more.onOpen, more.onClose) = (OnPressTooltip, OnReleaseTooltip);

    void OnPressTooltip()
    {
        if (_sponsorData != null)
            UIVipTooltip.OnTooltipStart(transform.position, _sponsorData, isPlayer);
    }

    static void OnReleaseTooltip() => UIVipTooltip.OnTooltipEnd();
}
