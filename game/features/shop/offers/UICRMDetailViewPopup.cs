namespace Game.Features.Shop.Offers;

/// <summary>All that is in an offer, and its price. When the offer ends meanwhile, it can't be bought any more.</summary>
public sealed class UICRMDetailViewPopup : UIContentsPopup
{
    public const string NAME = "CRMDetailViewPopup";
    public static readonly IntentKey<int> PRODUCT_ID = new();

    /// <summary>Why it can't be bought; empty or missing when it can.</summary>
    public static readonly IntentKey<string> WHY_NOT = new();

    public UIPriceItem price = null!;
    public UIRemainTime _remainTime = null!;

    /// <summary>Where the law wants it, the way to the page with all chances.</summary>
    public SceneObject _probabilityButton = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        _probabilityButton.active = UIOddsPopup.HasPage;
        var row = CRMProductTable.Instance.GetCRMData(it.Get(PRODUCT_ID))!;
        title.text = StringTable.Instance.GetItem(row.Name);
        var choices = OfferContents.ChoicesOf(row);
        if (choices.Count == 0)
            Add(OfferContents.Of(row));
        foreach (var choice in choices)
        {
            AddHeading(StringTable.Instance.GetItem(choice.Count > 1 ? "Offer_Choose_One" : "Offer_Fixed"));
            Add(choice.SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? []));
        }
        End();

        price.SetPrice(row);
        var whyNot = it.Get(WHY_NOT) ?? "";
        price.IsEnabled = whyNot.Length == 0;
        price.button?.SetDisableToastText(whyNot);
        _remainTime.Finished += () =>
        {
            price.IsEnabled = false;
            price.button?.SetDisableToastText(StringTable.Instance.GetItem("Why_OfferIsOver"));
            _remainTime.ChangeTimeLabelKey(UIShopProductData.SCENE_SHOP_ROTATION_PRODUCT_CLOSE, null);
        };
        if (ShopManager.GetCRMConditionInfo(row.productID) is { } offer)
            _remainTime.Set(offer.expired_date);
    }

    public void OnClickProbabiltyDetailButton() => UIPopupManager.instance.OnOpenProbabiltyDetail();

    void Add(IEnumerable<RewardItem> rewards)
    {
        foreach (var reward in RewardItem.SumUp(rewards))
            Add(reward, OfferContents.TimesOf(reward), CRMProductData.IsOwned(reward, QuorinsInventory.IsOwnItem));
    }
}
