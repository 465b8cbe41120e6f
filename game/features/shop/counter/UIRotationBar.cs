namespace Game.Features.Shop.Counter;

/// <summary>Tells when the shelf of the day changes, and fills it anew before that: for diamonds, or for a film.</summary>
public sealed class UIRotationBar : SceneComponent
{
    public UIRemainTime newIn = null!;
    public UIPriceItem refresh = null!;
    public UILabelHelper left = null!;

    /// <summary>Once no change is left for today: members of the club have more.</summary>
    public SceneObject club = null!;
    public SceneObject film = null!;

    static int Price => (int)ConstantTable.Instance[ConstantsType.RotationProduct_RefreshPrice];

    public void OnClickRefresh()
    {
        if (ShopManager.IsRotationProductListRefreshEnabled)
            ResourceShortage.CheckHardCurrency(Price, () => Refresh(isAdButton: false));
    }

    public void OnClickClub() => UIQVRASubscriptionLeadPopup.Show(UIQVRASubscriptionLeadPopup.NewPicks);

    public void OnClickFilm() => AdManager.instance.Show(rewarded =>
    {
        if (rewarded)
            Refresh(isAdButton: true);
    }, ShopManager.RotationAd);

    protected override void Created() => newIn.Finished += () =>
    {
        Show();
        sceneObject.GetAbove<UIMainShopPanel>()?.AskForProducts();
    };

    protected override void Enabled() => Show();

    void Refresh(bool isAdButton) => ShopService.RequestRefreshRotationShopProductList(isAdButton, () =>
    {
        if (isGone || !sceneObject.isShown)
            return;
        Show();
        sceneObject.GetAbove<UIMainShopPanel>()?.Fill();
    });

    void Show()
    {
        newIn.Set(ShopService.NextDay);
        refresh.SetPrice(RewardTypes.REWARD_CASH, Price);
        refresh.sceneObject.active = ShopManager.IsRotationProductListRefreshEnabled;
        left.DoRefresh([ShopManager.RemainingRefreshCount + ShopManager.SubscripitonRemainingRefreshCount]);
        club.active = !ShopManager.IsRotationProductListRefreshEnabled && SubscriptionManager.CanJoin;
        film.active = AdManager.instance.IsReady(ShopManager.RotationAd);
    }
}
