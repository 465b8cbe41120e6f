namespace Game.Features.Shop.Offers;

/// <summary>A card with a gift for each day on which the player comes: what it brings at once, all its days, and its price until it is his.</summary>
public sealed class UIAttendancePackagePopup : UIPopupActivity
{
    public const string NAME = "AttendancePackagePopup";
    public static readonly IntentKey<int> PRODUCT_ID = new();
    public static readonly IntentKey<Action> ON_RESULT_PURCHASE = new();

    public UILabel title = null!, subTitle = null!;
    public UIAttendancePackageItem item = null!;

    /// <param name="onResultPurchase">Hears that the player bought it, or took a gift.</param>
    public static void Show(int productID, Action? onResultPurchase) => UIPopupUtil.ShowPopup(NAME, new() { { PRODUCT_ID, productID }, { ON_RESULT_PURCHASE, onResultPurchase } });

    public override void OnCreate(Intent it)
    {
        var row = AttendanceProductTable.Instance.GetAttendanceProductData(it.Get(PRODUCT_ID))!;
        (title.text, subTitle.text) = (StringTable.Instance.GetItem(row.AttendanceRewardListString1), StringTable.Instance.GetItem(row.AttendanceRewardListString2));
        item.Init(it.Get(PRODUCT_ID), it.Get(ON_RESULT_PURCHASE));
    }

    public override void OnClose()
    {
    }
}

/// <summary>The card itself, for whatever screen shows one.</summary>
public sealed class UIAttendancePackageItem : SceneComponent
{
    readonly List<UIAttendanceListItem> _days = [];
    AttendanceProductData _attendanceProductData = null!;
    Action? _OnResultPurchase;

    /// <summary>What a day looks like.</summary>
    public string day = "AttendanceListItem";

    public UIGrid grid = null!;
    public UILabel _contentDesc = null!, _contentTitle = null!;
    public UIArcadeRewardContainer _contentReward = null!;
    public UIPriceItem _priceItem = null!;
    public UIPriceSale _sale = null!;

    /// <summary>How long the gifts come, and how long the card is on sale.</summary>
    public UIRemainTime _rewardRemainTime = null!, _rewardRemainTime2 = null!;
    public UILabelHelper _days_label = null!;

    /// <summary>Takes all gifts that wait.</summary>
    public UICustomButton take = null!;

    AttendanceProductInfo? _attendanceProductInfo => ShopManager.instance.GetAttendanceProductInfoByProductID(_attendanceProductData.productID);

    /// <summary>How long it is on sale; none when it is not.</summary>
    CRMConditionInfo? _crmConditionInfo => AccountDataManager.WealthData?.AttendanceList.Find(offer => offer.crm_id == _attendanceProductData.productID);

    public void Init(int productID, Action? onResultPurchase)
    {
        (_attendanceProductData, _OnResultPurchase) = (AttendanceProductTable.Instance.GetAttendanceProductData(productID)!, onResultPurchase);
        foreach (var row in AttendanceProductTable.DaysOf(productID))
        {
            if (grid.transform.AttatchObject<UIAttendanceListItem>($"prefabs/ui/listitems/{day}") is not { } cell)
                continue;
            cell.Init(productID, row, SetUI);
            _days.Add(cell);
        }
        grid.Reposition();
        SetUI();
    }

    public void OnClickBuyItem() => ShopService.RequestPurchaseShopProduct(_attendanceProductData.productID, (_, _) => SetUI());

    public void OnClickInfoPopup() => UIPopupShortcut.ShowAttendanceProductDetailViewPopup(_attendanceProductData.productID);

    /// <summary>One day after the other; the last one says where all of it is.</summary>
    public void OnClickTake()
    {
        if (_days.Find(day => day.IsRewardable) is { } next)
            next.Take(OnClickTake);
        else
            UIAttendanceListItem.ToastReceived();
    }

    public void SetUI()
    {
        if (isGone)
            return;

        var row = _attendanceProductData;
        var info = _attendanceProductInfo;
        _days.ForEach(day => day.SetUI());
        _contentDesc.text = StringTable.Instance.GetItem(info == null ? row.ProductGuideString : row.AttendanceRewardListTipString);
        _contentTitle.text = StringTable.Instance.GetItem(row.InstantRewardInfoString1);
        _contentReward.Set(RewardTable.Instance.GetPackageItem(row.Set_InstantRewardPackageID));
        (take.sceneObject.active, take.isEnabled) = (info != null, _days.Exists(day => day.IsRewardable));
        _priceItem.sceneObject.active = info == null;
        _priceItem.SetStorePrice(row.productID);
        _sale.SetSale(info == null && row.IsSaleValueRate ? row.SaleValueRate : 0);
        UpdateAttendanceProductTime(row, info, _crmConditionInfo);
        _OnResultPurchase?.Invoke();
    }

    void UpdateAttendanceProductTime(AttendanceProductData row, AttendanceProductInfo? info, CRMConditionInfo? offer)
    {
        _rewardRemainTime.sceneObject.active = info != null;
        _rewardRemainTime2.sceneObject.active = info == null && row.IsSaleTimeDisplay && offer != null;
        _days_label.sceneObject.active = info == null;
        _days_label.SetTextWithId("EventPopup_AttendanceProductInfo_RewardExpiredTime_BeforePurchase", [row.ExpiredDay]);
        if (info != null)
            _rewardRemainTime.Set(info.expired_date);
        else if (offer != null)
            _rewardRemainTime2.Set(offer.expired_date);
    }
}

/// <summary>One day of a card. Pressed, it gives what waits there.</summary>
public sealed class UIAttendanceListItem : SceneComponent
{
    const string REWARD_FAILED_MESSAGE = "FeedbackToast_RegularMission_AttendanceReward_TimeExpired";

    AttendanceRewardData _attendanceRewardData = null!;
    Action? _done;
    int _productID;

    public UILabelHelper _daysLabel = null!;
    public UICommonRewardIcon_ScrollListItem _rewardIcon = null!;
    public SceneObject _alreadyRewarded = null!, _rewardableBackgroundSprite = null!;

    /// <summary>Of days that bring more than others.</summary>
    public SceneObject _outstandingBackground = null!;

    public bool IsRewardable => Info is { } info && !info.IsRewarded(_rewardOrderNumber) && _rewardOrderNumber <= info.last_reward_number;

    int _rewardOrderNumber => _attendanceRewardData.AttendanceRewardOrderNo;

    AttendanceProductInfo? Info => ShopManager.instance.GetAttendanceProductInfoByProductID(_productID);

    public void Init(int productID, AttendanceRewardData attendanceRewardData, Action done)
    {
        (_productID, _attendanceRewardData, _done) = (productID, attendanceRewardData, done);
        _daysLabel.SetTextWithId("Shop_Day", [_rewardOrderNumber]);
        _outstandingBackground.active = attendanceRewardData.StrongExpression;
        _rewardIcon.SetPackage(attendanceRewardData.Set_PackageID);
    }

    public void SetUI()
    {
        _alreadyRewarded.active = Info?.IsRewarded(_rewardOrderNumber) == true;
        _rewardableBackgroundSprite.active = IsRewardable;
        _rewardIcon.OnClick_SelectEvent = _ =>
        {
            var isWaiting = _rewardableBackgroundSprite.active;
            OnClickReward();
            return isWaiting;
        };
    }

    public static void ToastReceived() => "FeedbackToast_AttendanceProduct_RewardReceivedByMail".ShowToast();

    /// <summary>A card may run out while the player looks at it.</summary>
    public void OnClickReward()
    {
        if (IsRewardable)
            Take(ToastReceived);
        else if (_rewardableBackgroundSprite.active)
            Toast.Create(StringTable.Instance.GetItem(REWARD_FAILED_MESSAGE), Toast.eBgColorType.Gray).Show();
    }

    /// <summary>Days that give nothing now say what they are about, wherever they are pressed.</summary>
    public void OnPressReward()
    {
        if (!IsRewardable)
            _rewardIcon.OnPressEvent();
    }

    public void OnReleaseReward() => _rewardIcon.OnReleaseEvent();

    public void Take(Action done) => ShopService.RequestAttendanceReward(_productID, _rewardOrderNumber, () =>
    {
        _done?.Invoke();
        done();
    });
}

/// <summary>What a card brings at once.</summary>
public sealed class UIAttendanceProductDetailViewPopup : UIContentsPopup
{
    public const string NAME = "AttendanceProductDetailViewPopup";

    public override void OnCreate(Intent it)
    {
        var row = AttendanceProductTable.Instance.GetAttendanceProductData(it.Get(UIAttendancePackagePopup.PRODUCT_ID))!;
        title.text = StringTable.Instance.GetItem(row.ProductNameString);
        AddHeading(StringTable.Instance.GetItem(row.InstantRewardInfoString1));
        foreach (var reward in RewardTable.Instance.GetPackageItem(row.Set_InstantRewardPackageID) ?? [])
            Add(reward, StringTable.Instance.Format("Common_Times", reward.VALUE) ?? "");
        AddHeading(StringTable.Instance.GetItem(row.AttendanceRewardInfoString1));
        foreach (var group in AttendanceProductTable.DaysOf(row.productID).SelectMany(day => RewardTable.Instance.GetPackageItem(day.Set_PackageID) ?? []).GroupBy(reward => (reward.TYPE, reward.ID)))
            Add(new RewardItem(group.Key.TYPE, group.Key.ID, group.First().VALUE), StringTable.Instance.Format("Common_Times", group.Sum(reward => reward.VALUE)) ?? "");
        End();
    }
}
