namespace Game.Features.Leagues.Opponents;

/// <summary>The sponsor who backs a boxer. Whoever points at it reads what that does in the ring.</summary>
public sealed class UIBoxerInfoSponsor : SceneComponent
{
    public UISprite brand = null!;
    public UILabel level = null!;
    public PointedAt more = null!;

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

/// <summary>The form that a boxer came into by sparring, as far as it counts in the match that comes.</summary>
public sealed class UISparringMark : SceneComponent
{
    public UISprite icon = null!;
    public PointedAt more = null!;

    public void Set(PresetChacterInfo? boxer, SparringBuffType side)
    {
        var match = GameManager.match;
        var row = match is { hasSparring: true } && boxer != null && !CommonUtil.IsExpired(boxer.SPR_Buff_expired_date) && SPRBuffManager.IsApplyBuffCheck(side, match.matchType, boxer.SPR_Buff_ID)
            ? SparringBuffSelectTable.Instance.GetSPRBuffGroup(boxer.SPR_Buff_ID) : null;
        sceneObject.active = row != null;
        if (row == null)
            return;

        icon.SetSprite(row.ImgIcon);
        (more.onOpen, more.onClose) = (() => UICommonSimpleToolTip.Show(sceneObject, row.StringDesc), UICommonSimpleToolTip.Hide);
    }
}
