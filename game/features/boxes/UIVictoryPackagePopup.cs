namespace Game.Features.Boxes;

/// <summary>Energy: how much the player has, how much time fills up, and who has more of it.</summary>
public sealed class UIVictoryPackagePopup : UIPopupActivity
{
    const string NAME = "VictoryPackagePopup";

    public UILabelHelper apLabel = null!;
    public UIRemainTime next = null!;

    /// <summary>One of them shows: members of the club have more energy, all others see the way there.</summary>
    public SceneObject _memberShipButton = null!, _subscribedIconObject = null!;

    /// <summary>Whoever has drinks needs no shop.</summary>
    public SceneObject drink = null!, later = null!, more = null!, buy = null!;
    public UILabelHelper drinkCaption = null!;
    public ButtonRow Foot = null!;

    static int Drink => ConsumeItemTable.Items.Values.First(row => row.consumeType == ConsumeType.STAMINA).itemID;

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it) => InitMembers();

    /// <summary>Energy comes back while he looks.</summary>
    protected override void Enabled() => AccountDataManager.instance.AssetChanged += InitMembers;

    protected override void Disabled()
    {
        base.Disabled();
        if (AccountDataManager.available)
            AccountDataManager.instance.AssetChanged -= InitMembers;
    }

    void InitMembers()
    {
        _memberShipButton.active = SubscriptionManager.CanJoin;
        _subscribedIconObject.active = SubscriptionManager.IS_SUBSCRIBED;
        if (AccountDataManager.ConfigData is not { } energy)
            return;

        apLabel.DoRefresh([energy.CurrentStamina, energy.MaxChargeStamina]);
        next.sceneObject.active = !energy.IsFullStamina;
        next.Set(CommonUtil.UTCNow + energy.ChargeRemainWinningReward);
        ShowButtons(energy.IsFullStamina ? 0 : QuorinsInventory.GetItemCount(Drink));
    }

    void ShowButtons(int drinks)
    {
        drinkCaption.DoRefresh([drinks]);
        drink.active = drinks > 0;
        more.active = drinks > 0;
        later.active = drinks == 0;
        buy.active = drinks == 0;
        Foot.Reposition();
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
    public void OnClickBox() => UIPopupShortcut.ShowBoxDetailViewPopup(TimeBox.GetWinningBoxData()?.BoxID ?? 0);

    public void OnClickDrink() => GameItemManager.UseItem(Drink, () =>
    {
        if (!isGone)
            InitMembers();
    });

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
