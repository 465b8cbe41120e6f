namespace Game.Features.Missions.Targets;

/// <summary>Sells the pass of a list of missions: what it adds, its price in the store, and how long it is worth buying.</summary>
public sealed class UITargetMissionPassBuyPopup : UIPopupActivity
{
    const string NAME = "TargetMissionPassBuyPopup";

    TargetMissionViewModel? _viewModel;

    public UILabel _title = null!;
    public UIRemainTime _remainTime = null!;
    public UISprite _helperTexture = null!;

    public UIArcadeRewardContainer _rewards = null!;
    public UIPriceItem _price = null!;

    public static void Show(int missionID)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { UITargetMissionPopup.INTENT_KEY_MISSION_ID, missionID } });
    }

    public override void OnCreate(Intent it)
    {
        if (TargetMissionManager.Instance.GetMission(it.Get(UITargetMissionPopup.INTENT_KEY_MISSION_ID)) is not { } model
            || QuorinsPurchase.GetProductInfo(model.TargetMissionProductID) is not { } product)
            return;

        _viewModel = model;
        _title.SetTextWithId(model.TargetMissionProductNameString);
        _helperTexture.SetSprite(model.TargetMissionProductHelperImage);
        _price.SetPrice(product.price);
        sceneObject.Get<UIWebPicture>()!.ShowPoster(model.TargetMissionProductRewardImage);
        _remainTime.Set(model.OperatingTime);
        _remainTime.Finished += OnCancel;
        _rewards.Set(model.PaidByPass.SelectMany(mission => RewardTable.Instance.GetPackageItem(mission.Set_PackageID_AddBenefit) ?? []));
    }

    /// <summary>There is no such pass, or the store does not sell it now.</summary>
    public override void OnCreateCompleted()
    {
        if (_viewModel == null)
            OnCancel();
    }

    public void OnClickBuyButton()
    {
        if (_viewModel is { } model)
            ShopService.RequestPurchaseShopProduct(model.TargetMissionProductID, (result, _) =>
            {
                if (!result.isSuccess)
                    return;
                TargetMissionManager.Instance.SendPublicTargetMissionData(() => UIPopupManager.instance.Refresh(UITargetMissionPopup.NAME));
                if (!isGone)
                    OnCancel();
            }, packageID: 0, productCount: 0, repurchase: false, customPackIds: null);
    }
}
