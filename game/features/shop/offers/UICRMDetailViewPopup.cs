namespace Game.Features.Shop.Offers;

/// <summary>All that is in an offer, and its price. When the offer ends meanwhile, it can't be bought any more.</summary>
public sealed class UICRMDetailViewPopup : UIContentsPopup
{
    public const string NAME = "CRMDetailViewPopup";
    public static readonly IntentKey<int> PRODUCT_ID = new();
    public static readonly IntentKey<bool> IS_SOLD_OUT = new();

    public UIPriceItem price = null!;
    public UIRemainTime _remainTime = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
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
        price.IsEnabled = !it.Get(IS_SOLD_OUT);
        _remainTime.Finished += () => price.IsEnabled = false;
        if (ShopManager.GetCRMConditionInfo(row.productID) is { } offer)
            _remainTime.Set(offer.expired_date);
    }

    void Add(IEnumerable<RewardItem> rewards)
    {
        foreach (var group in rewards.GroupBy(reward => (reward.TYPE, reward.ID)))
        {
            var sum = group.Sum(reward => reward.VALUE);
            Add(new RewardItem(group.Key.TYPE, group.Key.ID, sum), sum > 1 ? StringTable.Instance.Format("Common_Times", sum) ?? "" : "");
        }
    }
}

/// <summary>The packages of an offer, of which the buyer takes one.</summary>
public sealed class UICRMPackPopup : UIPopupActivity
{
    public const string NAME = "UICRMPackPopup";
    public static readonly IntentKey<CRMProductData> ROW = new();
    static readonly IntentKey<Action<int>> CLICK_BUY_BUTTON = new();

    Action<int>? OnClickBuy;

    public UILabel title = null!, desc = null!, eventLabel = null!;
    public List<UICRMSlot> listSlot = [];

    public static void Show(CRMProductData row, Action<int> onBuy) => UIPopupUtil.ShowPopup(NAME, new() { { ROW, row }, { CLICK_BUY_BUTTON, onBuy } });

    public override void OnCreate(Intent it)
    {
        var row = it.Get(ROW)!;
        OnClickBuy = it.Get(CLICK_BUY_BUTTON);
        title.text = StringTable.Instance.GetItem(row.Name);
        desc.text = StringTable.Instance.GetItem(row.CRMDesc.Length > 0 ? row.CRMDesc : row.CRMSubDesc);
        eventLabel.text = row.Notice.Length > 0 ? StringTable.Instance.GetItem(row.Notice) : "";
        var options = CRMOptionTable.Instance.GetSelectCRMData(row.CRMGroup) ?? [];
        for (var i = 0; i < listSlot.Count; i++)
        {
            listSlot[i].sceneObject.active = i < options.Count;
            if (i < options.Count)
                listSlot[i].SetSlot(row, options[i], OnClickBuyButton);
        }
    }

    public override void OnClose()
    {
    }

    void OnClickBuyButton(int packageID)
    {
        OnCancel();
        OnClickBuy?.Invoke(packageID);
    }
}

/// <summary>One of these packages.</summary>
public sealed class UICRMSlot : SceneComponent
{
    Action<int>? _onBuy;
    int packageID;

    public UISprite itemTexture = null!;
    public UILabel itemName = null!, itemDesc = null!;
    public UIArcadeRewardContainer rewards = null!;
    public UIPriceItem priceItem = null!;

    public void SetSlot(CRMProductData row, SelectCRMOptionData option, Action<int> onBuy)
    {
        (packageID, _onBuy) = (option.PackageID, onBuy);
        itemTexture.SetSprite(option.Image);
        (itemName.text, itemDesc.text) = (StringTable.Instance.GetItem(option.Name), StringTable.Instance.GetItem(option.Desc));
        rewards.Set(RewardTable.Instance.GetPackageItem(packageID));
        priceItem.SetPrice(row);
    }

    public void OnClickBuyItem() => _onBuy?.Invoke(packageID);
}
