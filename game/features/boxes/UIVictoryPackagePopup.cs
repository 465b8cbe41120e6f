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

    /// <summary>What the match costs for which it opened.</summary>
    static readonly IntentKey<long> NEEDED = new();

    long _needed;

    static int Drink => ConsumeItemTable.Items.Values.First(row => row.consumeType == ConsumeType.STAMINA).itemID;

    /// <param name="needed">By the match that the player wants; 0: he only looks.</param>
    public static void Show(long needed = 0)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { NEEDED, needed } });
    }

    public override void OnCreate(Intent it)
    {
        _needed = it.Get(NEEDED);
        InitMembers();
    }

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

    public void OnClickMemberShip()
    {
        OnCancel();
        UIQVRASubscriptionMainPopup.Show();
    }

    /// <summary>What the box may hold that wins fill.</summary>
    public void OnClickBox() => UIPopupShortcut.ShowBoxDetailViewPopup(TimeBox.GetWinningBoxData()?.BoxID ?? 0);

    /// <summary>Once it is enough for the match the window closes: nobody empties his store by pressing on.</summary>
    public void OnClickDrink() => GameItemManager.UseItem(Drink, () =>
    {
        if (isGone)
            return;
        if (AccountDataManager.ConfigData?.CurrentStamina >= _needed)
            OnCancel();
        else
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
