namespace Game.Features.Gym.Sparring;

/// <summary>The form that a boxer came into by sparring. Whoever points at it reads what it does.</summary>
public sealed class SparringBuffIcon : SceneComponent
{
    bool _showsNone;

    public UISprite skillImg = null!;
    public UICommonToolTipHelper more = null!;

    /// <summary>The edge of a form for his own matches, and of one for those who challenge him.</summary>
    public SceneObject objAttackBuffFx = null!, objDefenseBuffFx = null!;

    /// <summary>Over a form that doesn't count in the match that is being prepared, or not on this side of it.</summary>
    public SceneObject objDimmed = null!;

    /// <param name="showsNone">Whoever is not in form reads what would help.</param>
    public void Set(int buffId, DateTime expiry, SparringBuffType side, bool showsNone)
    {
        _showsNone = showsNone;
        SetData(buffId, expiry, GameManager.match is { hasSparring: true } match && SPRBuffManager.IsApplyBuffCheck(side, match.matchType, buffId));
    }

    /// <summary>Of somebody who is to fight on that side of such a match.</summary>
    public void SetData(PresetChacterInfo? boxer, SparringBuffType side, MatchType match) =>
        SetData(boxer?.SPR_Buff_ID ?? 0, boxer?.SPR_Buff_expired_date ?? default, SPRBuffManager.IsApplyBuffCheck(side, match, boxer?.SPR_Buff_ID ?? 0));

    /// <summary>A form that is over is none.</summary>
    /// <param name="buffId">0 for none.</param>
    void SetData(int buffId, DateTime expiry, bool counts)
    {
        var data = CommonUtil.IsExpired(expiry) ? null : SparringBuffSelectTable.Instance.GetSPRBuffGroup(buffId);
        CancelCalls(nameof(ShowNone));
        if (data == null)
        {
            ShowNone();
            return;
        }

        (sceneObject.active, objDimmed.active) = (true, !counts);
        CallLater(nameof(ShowNone), (float)CommonUtil.GetRemainTime(expiry).TotalSeconds);
        skillImg.SetSprite(data.ImgIcon);
        skillImg.alpha = 1;
        objAttackBuffFx.active = SPRBuffManager.SideOf(buffId) == SparringBuffType.Attack;
        objDefenseBuffFx.active = !objAttackBuffFx.active;
        (more.onOpen, more.onClose) = (() => UISkillTooltip.OnSparringBuffTooltipStart(sceneObject, buffId, expiry - CommonUtil.UTCNow), UISkillTooltip.OnTooltipEnd);
    }

    void ShowNone()
    {
        sceneObject.active = _showsNone;
        skillImg.SetSprite("training");
        skillImg.alpha = 0.5f;
        objAttackBuffFx.active = objDefenseBuffFx.active = objDimmed.active = false;
        (more.onOpen, more.onClose) = (() => UICommonSimpleToolTip.Show(sceneObject, "Scene_OpponentSearchPanel_NoForm"), UICommonSimpleToolTip.Hide);
    }
}
