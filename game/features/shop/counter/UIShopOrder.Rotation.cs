namespace Game.Features.Shop.Counter;

public sealed partial class UIShopOrder
{
    /// <summary>Stands above the shelf of the day, and only there: when it changes, and what changes it before that.</summary>
    public SceneObject? timeRoot;
    public UIRemainTime? expiredDateTime;
    public UILabelHelper? _remainRefreshCountLabel, _subscriptionExtraRefreshCountLabel;
    public UIPriceItem? _refreshWithGoldButton;
    public UICustomButton? _adButton;

    /// <summary>Leads to the club once no change is left for today: its members have more.</summary>
    public SceneObject? _subscriptionGuideButton;

    /// <summary>What is left are those of the club.</summary>
    public SceneObject? _subscriptionExtraRefreshIcon;

    const string AD_ALERT_DISABLE_APPLIED = "Ad_Alert_Disable_Applied";

    static int RefreshPrice => (int)ConstantTable.Instance[ConstantsType.RotationProduct_RefreshPrice];

    public void OnClickRefreshRotationProductList() =>
        ResourceShortage.CheckHardCurrency(RefreshPrice, () => RefreshRotationShopProductList(isAdButton: false));

    /// <summary>The player has watched the film to its end.</summary>
    public void OnAdReward() => RefreshRotationShopProductList(isAdButton: true);

    public void OnClickSubscriptionGuideButton() => UIPopupShortcut.ShowQVRASubscriptionShortCutPopup(UIQVRASubscriptionShortCutPopup.RotationShop);

    protected override void Created()
    {
        if (expiredDateTime != null)
            expiredDateTime.Finished += () => sceneObject.GetAbove<UIShopTab>()?.Renew();
    }

    void RefreshRotationShopProductList(bool isAdButton) => ShopService.RequestRefreshRotationShopProductList(isAdButton, () =>
    {
        if (isGone || ShopService.Rotation is not { } rotation)
            return;

        RemoveProductAll();
        CreateRotationSlot(rotation);
        UpdateRotationState();
        if (isAdButton && !ShopManager.IsAdReady && ShopManager.IsRotationProductListRefreshEnabled)
            SetAdButtonDisable(AD_ALERT_DISABLE_APPLIED);
        sceneObject.GetAbove<UIMainShopPanel>()?.OnShelf(this);
    });

    void CreateRotationSlot(ShopRotationInfoData rotation) => CreateSlotByCategory(rotation.GetProductList());

    /// <summary>It stays for this visit, and says why it does nothing.</summary>
    void SetAdButtonDisable(string key)
    {
        _adButton?.sceneObject.active = true;
        _adButton?.isEnabled = false;
        _adButton?.SetDisableToastStringID(key);
    }

    void UpdateRotationState()
    {
        SetRemainTimeObject();
        if (timeRoot is not { active: true })
            return;

        UpdateAdState();
        UpdateGoldRefreshButtonState(ShopManager.IsRotationProductListRefreshEnabled);
        var isOwn = ShopManager.RemainingRefreshCount > 0 || !SubscriptionManager.IS_SUBSCRIBED;
        UpdateRemainRefreshCount(isOwn);
        UpdateSubscriptionExtraRefreshIconState(isOwn);
    }

    void SetRemainTimeObject()
    {
        timeRoot?.active = CategoryType == ShopCategory.ROTATION;
        if (timeRoot is { active: true })
            expiredDateTime?.Set(ShopService.NextDay);
    }

    void UpdateAdState()
    {
        _adButton?.isEnabled = true;
        _adButton?.sceneObject.active = ShopManager.IsRotationProductListRefreshEnabled && AdManager.instance.Offer(ShopManager.RotationAd, ShopManager.IsAdReady);
    }

    void UpdateGoldRefreshButtonState(bool isLeft)
    {
        _refreshWithGoldButton?.SetPrice(RewardTypes.REWARD_CASH, RefreshPrice, "Why_NoMoreShelves");
        _refreshWithGoldButton?.sceneObject.active = isLeft || !SubscriptionManager.CanJoin;
        _refreshWithGoldButton?.IsEnabled = isLeft;
        _subscriptionGuideButton?.active = !isLeft && SubscriptionManager.CanJoin;
    }

    /// <param name="isOwn">Those that everybody has; then come those of the club.</param>
    void UpdateRemainRefreshCount(bool isOwn)
    {
        _remainRefreshCountLabel?.DoRefresh([ShopManager.RemainingRefreshCount]);
        _remainRefreshCountLabel?.sceneObject.active = isOwn;
    }

    void UpdateSubscriptionExtraRefreshIconState(bool isOwn)
    {
        _subscriptionExtraRefreshIcon?.active = !isOwn;
        _subscriptionExtraRefreshCountLabel?.DoRefresh([ShopManager.SubscripitonRemainingRefreshCount]);
    }
}
