namespace Game.Features.Gym.Sparring;

/// <summary>The form that a boxer came into by sparring. Whoever points at it reads what it does.</summary>
public sealed class SparringBuffIcon : SceneComponent
{
    public UISprite skillImg = null!;
    public UICommonToolTipHelper more = null!;

    /// <summary>The edge of a form for his own matches, and of one for those who challenge him.</summary>
    public SceneObject objAttackBuffFx = null!, objDefenseBuffFx = null!;

    /// <summary>Over a form that doesn't count in the match that is being prepared, or not on this side of it.</summary>
    public SceneObject objDimmed = null!;

    /// <param name="showsNone">Whoever is not in form reads what would help.</param>
    public void Set(int buffId, DateTime expiry, SparringBuffType side, bool showsNone)
    {
        SetData(buffId, expiry);
        if (!sceneObject.active)
        {
            if (showsNone)
                ShowNone();
            return;
        }
        objDimmed.active = GameManager.match is not { hasSparring: true } match || !SPRBuffManager.IsApplyBuffCheck(side, match.matchType, buffId);
    }

    public void SetData(PresetChacterInfo? boxer) => SetData(boxer?.SPR_Buff_ID ?? 0, boxer?.SPR_Buff_expired_date ?? default);

    /// <summary>None shows nothing, as does a form that is over.</summary>
    /// <param name="buffId">0 for none.</param>
    public void SetData(int buffId, DateTime expiry)
    {
        var data = CommonUtil.IsExpired(expiry) ? null : SparringBuffSelectTable.Instance.GetSPRBuffGroup(buffId);
        (sceneObject.active, objDimmed.active) = (data != null, false);
        if (data == null)
            return;

        skillImg.SetSprite(data.ImgIcon);
        skillImg.alpha = 1;
        objAttackBuffFx.active = SPRBuffManager.SideOf(buffId) == SparringBuffType.Attack;
        objDefenseBuffFx.active = !objAttackBuffFx.active;
        (more.onOpen, more.onClose) = (() => UISkillTooltip.OnSparringBuffTooltipStart(sceneObject, buffId, expiry - CommonUtil.UTCNow), UISkillTooltip.OnTooltipEnd);
    }

    void ShowNone()
    {
        (sceneObject.active, skillImg.alpha) = (true, 0.5f);
        skillImg.SetSprite("training");
        objAttackBuffFx.active = objDefenseBuffFx.active = false;
        (more.onOpen, more.onClose) = (() => UICommonSimpleToolTip.Show(sceneObject, "Scene_OpponentSearchPanel_NoForm"), UICommonSimpleToolTip.Hide);
    }
}
