namespace Game.Features.Matches.Knockout;

/// <summary>A rule of the week, lit when it counts. Whoever rests on it reads more of it.</summary>
public abstract class UIKnockoutChallengeItem : SceneComponent
{
    const float FadeTime = 0.1f;

    protected UIKnockoutChallengePopup? _popup;
    protected KnockOutPeriodDataViewModel? _knockoutChallengeItem;

    public UISprite _challengeSprite = null!;
    public SceneObject _selectedSprite = null!;
    public UILabel _challengeTitle = null!, _challengePercentLabel = null!;
    public UICommonToolTipHelper _tooltip = null!;

    public virtual void SetUI(UIKnockoutChallengePopup popup, KnockOutPeriodDataViewModel rule)
    {
        (_popup, _knockoutChallengeItem) = (popup, rule);
        _challengeSprite.SetSprite(rule.ImageName);
        _challengeTitle.text = rule.Name;
        (_tooltip.onOpen, _tooltip.onClose) = (OnShowTooltip, UICommonToolTip.OnToolTipEnd);
        RefreshUI();
    }

    protected virtual void RefreshUI()
    {
        var isOn = _knockoutChallengeItem is { IS_SELECTED: true };
        _selectedSprite.active = isOn;
        _challengePercentLabel.sceneObject.active = _knockoutChallengeItem is not { SubType: eKnockOutSeasonSubType.Update };
        _challengePercentLabel.SetTextWithId(isOn ? "Popup_Knockout_KOChallenge_Icon_Value_On" : "Popup_Knockout_KOChallenge_Icon_Value", [_knockoutChallengeItem?.BuffValue ?? 0]);
    }

    void OnShowTooltip() => UICommonToolTip.OnTooltipStart(sceneObject, _knockoutChallengeItem?.Name, _knockoutChallengeItem?.SubDesc, FadeTime);
}

/// <summary>What makes the run harder: a click chooses it or lets it be. One of them only tells what comes next week.</summary>
public sealed class UIKnockoutChallengeListItem : UIKnockoutChallengeItem
{
    public UILabel _challengeDesc = null!;

    public override void SetUI(UIKnockoutChallengePopup popup, KnockOutPeriodDataViewModel rule)
    {
        base.SetUI(popup, rule);
        _challengeDesc.text = rule.Desc;
    }

    public void OnSelectItem()
    {
        if (_knockoutChallengeItem == null)
            return;

        _popup?.Toggle(_knockoutChallengeItem);
        RefreshUI();
    }
}

/// <summary>What is worth more: it counts by itself.</summary>
public sealed class UIKnockoutChallengeBonusListItem : UIKnockoutChallengeItem
{
    public UILabel _challengeBonusDesc = null!;

    public override void SetUI(UIKnockoutChallengePopup popup, KnockOutPeriodDataViewModel rule)
    {
        base.SetUI(popup, rule);
        _challengeBonusDesc.text = rule.Desc;
    }
}
