namespace Game.Features.Gym.Sparring;

/// <summary>The form that a boxer came into by sparring. Whoever points at it reads what it does.</summary>
public sealed class SparringBuffIcon : SceneComponent
{
    public UISprite skillImg = null!;
    public UICommonToolTipHelper more = null!;

    /// <summary>Over a form that doesn't count in the match that is being prepared, or not on this side of it.</summary>
    public SceneObject objDimmed = null!;

    public void Set(PresetChacterInfo? boxer, SparringBuffType side)
    {
        SetData(boxer);
        SetDimmed(boxer, side);
    }

    /// <summary>None shows nothing, as does a form that is over.</summary>
    public void SetData(PresetChacterInfo? boxer)
    {
        var data = boxer != null && !CommonUtil.IsExpired(boxer.SPR_Buff_expired_date) ? SparringBuffSelectTable.Instance.GetSPRBuffGroup(boxer.SPR_Buff_ID) : null;
        (sceneObject.active, objDimmed.active) = (data != null, false);
        if (data == null)
            return;

        skillImg.SetSprite(data.ImgIcon);
        (more.onOpen, more.onClose) = (() => UISkillTooltip.OnSparringBuffTooltipStart(sceneObject, boxer!.SPR_Buff_ID, boxer.SPR_Buff_expired_date - CommonUtil.UTCNow),
            UISkillTooltip.OnTooltipEnd);
    }

    void SetDimmed(PresetChacterInfo? boxer, SparringBuffType side) =>
        objDimmed.active = GameManager.match is not { hasSparring: true } match || boxer == null || !SPRBuffManager.IsApplyBuffCheck(side, match.matchType, boxer.SPR_Buff_ID);
}
