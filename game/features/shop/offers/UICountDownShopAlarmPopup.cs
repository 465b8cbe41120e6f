namespace Game.Features.Shop.Offers;

/// <summary>Offers in their last hours, over a clock that runs down to the next end.</summary>
public sealed class UICountDownShopAlarmPopup : UIShopAlarmPopup
{
    public new const string POPUP_NAME = "CountDownShopAlarmPopup";

    public UILabelHelper deadlineTime = null!;
    public SimpleRenderTexture render = null!;

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        render.PlayAnimationHelper(UIBestSalePopup.eAniState.Brisco_Deadline01);
    }

    protected override LogBase.ActionName BuyAction => LogBase.ActionName.DEADLINE_POPUP_BUY;

    IEnumerable<CRMConditionInfo> NotExpiredItemList => items.Where(offer => !offer.IsExpired());

    protected override void Tick()
    {
        base.Tick();
        if (NotExpiredItemList.MinBy(offer => offer.expired_date) is { } next)
            deadlineTime.SetTextWithId(UIShopProductData.Ends, [CommonUtil.GetRemainTime(next.expired_date).ToString(length: 2)]);
        else
            deadlineTime.SetTextWithId(UIShopProductData.SCENE_SHOP_ROTATION_PRODUCT_CLOSE);
    }
}
