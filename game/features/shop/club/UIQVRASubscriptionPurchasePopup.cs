namespace Game.Features.Shop.Club;

/// <summary>What a month of the club costs, on which terms, and the button that pays it.</summary>
public sealed class UIQVRASubscriptionPurchasePopup : UIPopupActivity
{
    const string NAME = "QVRASubscriptionPurchasePopup";

    public UIPriceItem price = null!;

    /// <summary>One of them shows: pay, already paid, or the promotion.</summary>
    public SceneObject subscribed = null!, promotion = null!;

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        var isPromotion = SubscriptionManager.IS_FREE_PROMOTION_AVAILABLE;
        subscribed.active = !SubscriptionManager.CanPay;
        promotion.active = isPromotion;
        price.sceneObject.active = SubscriptionManager.CanPay && !isPromotion;
        SetPrice(price);
        ShopTraceLogManager.instance.UpdateTrackingIndicators(ShopTraceLogManager.eTrackingPhase.Phase_4, 0);
    }

    public override void OnClose()
    {
    }

    public override void OnCancel()
    {
        if (!SubscriptionManager.IS_SUBSCRIBED)
            ShopTraceLogManager.instance.FinishTrackingIndicators();
        base.OnCancel();
    }

    public void OnClickPurchaseBtn() => SubscriptionManager.instance.PurchaseSubscription();

    public void OnClickFreePromotionBtn()
    {
        UIPopupManager.instance.ClosePopup();
        UIQVRASubscriptionFreePromotionPopup.Show();
    }

    public void OnClickTermsPolicyButton() => ShowTerms("Popup_SubscriptionProductInfo_Button_UserAgreements");

    public void OnClickPrivacy() => ShowTerms("Popup_SubscriptionProductInfo_Button_PersonalInformationPolicy");

    /// <summary>As the store has it.</summary>
    internal static void SetPrice(UIPriceItem price) => price.SetStorePrice(SubscriptionProductTable.ProductId);

    static void ShowTerms(string key) => UIPopupUtil.ShowCommonPopupWithStringID(key, $"{key}_Desc", isOK: true, null);
}

/// <summary>The first month just now, which brings another one.</summary>
public sealed class UIQVRASubscriptionFreePromotionPopup : UIPopupActivity
{
    const string NAME = "QVRASubscriptionFreePromotionPopup";

    public UIPriceItem price = null!;

    public static void Show() => UIPopupUtil.ShowPopup(NAME);

    public override void OnCreate(Intent it) => UIQVRASubscriptionPurchasePopup.SetPrice(price);

    public override void OnClose()
    {
    }

    public override void OnCancel()
    {
        ShopTraceLogManager.instance.FinishTrackingIndicators();
        base.OnCancel();
    }

    public void OnClickFreePromotionBtn() => SubscriptionManager.instance.PurchaseSubscription();
}

/// <summary>Says what members have in a place where the player has just come to an end, and leads to the club.</summary>
public sealed class UIQVRASubscriptionShortCutPopup : UIPopupActivity
{
    /// <summary>Places that have such words.</summary>
    public const string RotationShop = "RotationShop", BoxOpenReservation = "BoxOpenReservation";

    const string NAME = "QVRASubscriptionShortCutPopup", POPUP_SUBSCRIPTION_SHORTCUT_TITLE = "Popup_SubscriptionShortCut_Title_", POPUP_SUBSCRIPTION_SHORTCUT_DESC = "Popup_SubscriptionShortCut_Desc_";

    public UILabel title = null!, desc = null!;

    public static void Show(string place) => UIPopupUtil.ShowPopup(NAME, new()
    {
        { TITLE, StringTable.Instance.GetItem(POPUP_SUBSCRIPTION_SHORTCUT_TITLE + place) }, { CONTENTS, StringTable.Instance.GetItem(POPUP_SUBSCRIPTION_SHORTCUT_DESC + place) },
    });

    public override void OnCreate(Intent it) => (title.text, desc.text) = (it.Get(TITLE) ?? "", it.Get(CONTENTS) ?? "");

    public override void OnClose()
    {
    }

    public void OnClickSubscribeButton()
    {
        OnCancel();
        UIQVRASubscriptionMainPopup.Show();
    }
}

/// <summary>A reminder: what the club would have done for the player just now, and the way there.</summary>
public sealed class UIQVRASubscriptionLeadPopup : UIPopupActivity
{
    public static readonly IntentKey<ContentsQuickGuideData> GUIDE_DATA = new();

    ContentsQuickGuideData _guide = null!;

    public UILabel title = null!, subtitle = null!, desc = null!, button = null!;
    public UISprite picture = null!;

    /// <summary>None without such a guide.</summary>
    public static PopupInfo? PopupOf(int guide) =>
        ContentsQuickGuideTable.Instance.QuickGuide.GetValueOrDefault(guide)?[0] is { } row ? new(row.Set_PrefabName, new() { { GUIDE_DATA, row } }) : null;

    public override void OnCreate(Intent it)
    {
        _guide = it.Get(GUIDE_DATA)!;
        title.SetTextWithId(_guide.TitleStringList[0]);
        subtitle.SetTextWithId(_guide.TitleStringList[1]);
        desc.SetTextWithId(_guide.DescStringList[0]);
        picture.SetSprite(_guide.ImageList[0]);
        button.SetTextWithId(_guide.DestinationBtnStringList[0]);
        ShopTraceLogManager.instance.UpdateTrackingIndicators(ShopTraceLogManager.eTrackingPhase.Phase_1, _guide.GuideIdx);
    }

    public override void OnClose()
    {
    }

    public void OnClickOK()
    {
        base.OnCancel();
        if (_guide.Set_DestinationList is [var way, ..])
            DestinationTractionDataManager.instance.DoGuide(way);
    }

    public override void OnCancel()
    {
        ShopTraceLogManager.instance.FinishTrackingIndicators();
        base.OnCancel();
    }
}
