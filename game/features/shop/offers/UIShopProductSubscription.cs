namespace Game.Features.Shop.Offers;

/// <summary>The club, which tells of itself in a popup.</summary>
public sealed class UIShopProductSubscription : UIShopProductRunning
{
    public override string Caption => "Shop_Open";

    public override UIShopProductData Goods => Row is SubscriptionProductData row
        ? new("card_club", row.Name, Text("Club_Desc"), 0, SubscriptionManager.IS_FREE_PROMOTION_AVAILABLE ? "Club_Promotion_Notice" : "",
            runsUntil: SubscriptionManager.End)
        : throw new InvalidOperationException($"{Row.productID} is no subscription");

    /// <summary>All that members have.</summary>
    public override List<SceneObject> ShowContents(Transform shelf) =>
    [
        .. SubscriptionProductTable.Instance.GetBenefitList().Select(benefit =>
        {
            var card = shelf.AttatchObject<UIQVRASubscriptionBenefitListItem>("prefabs/ui/uiitems/ShopBenefit")!;
            card.SetUI(benefit);
            return card.sceneObject;
        }),
    ];

    public override void OnClickBuyItem() => UIQVRASubscriptionMainPopup.Show();
}
