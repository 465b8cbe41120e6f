namespace Game.Features.Boxes;

/// <summary>Energy: how much the player has, how much time fills up, and who has more of it.</summary>
public sealed class UIVictoryPackagePopup : UIPopupActivity
{
    const string NAME = "VictoryPackagePopup";

    public UILabelHelper apLabel = null!;
    public UIRemainTime next = null!;

    /// <summary>One of them shows: members of the club have more energy, all others see the way there.</summary>
    public SceneObject _memberShipButton = null!, _subscribedIconObject = null!;

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it) => InitMembers();

    void InitMembers()
    {
        _memberShipButton.active = SubscriptionManager.CanJoin;
        _subscribedIconObject.active = SubscriptionManager.IS_SUBSCRIBED;
        if (AccountDataManager.ConfigData is not { } energy)
            return;

        apLabel.DoRefresh([energy.CurrentStamina, energy.MaxChargeStamina]);
        next.sceneObject.active = !energy.IsFullStamina;
        next.Set(CommonUtil.UTCNow + energy.ChargeRemainWinningReward);
    }

    public override void OnClose()
    {
    }

    public void OnClickMemberShip()
    {
        OnCancel();
        UIQVRASubscriptionMainPopup.Show();
    }

    /// <summary>What the box may hold that wins fill.</summary>
    public void OnClickBox() => UIPopupUtil.ShowPopup("RewardScrollPopup");

    /// <summary>Before a match he buys it where he stands: the way to the shop would lose his opponent.</summary>
    public void OnClickEnergy()
    {
        OnCancel();
        if (UIPanelManager.instance.IsPanelActive("MainPanel"))
            UIPopupShortcut.OnClickWantStamina();
        else
            UIPopupShortcut.OnShowInAppPopup(UICommonInAppPopup.Supplies);
    }
}
