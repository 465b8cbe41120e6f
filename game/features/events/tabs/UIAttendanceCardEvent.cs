namespace Game.Features.Events.Tabs;

/// <summary>A card of the player: the gift that waits, the next ones, and how long it still runs.</summary>
public sealed class UIAttendanceCardEvent : UITabActivity
{
    int _productID;

    /// <summary>The days around the one that counts now.</summary>
    public AttendData[] _attendDatas = [];

    /// <summary>Its text has places for the days that are taken, and for all.</summary>
    public UILabelHelper _labelCount = null!;
    public UIRemainTime _rewardRemainTime = null!;
    public UICustomButton take = null!;

    public override void OnEnterPanel()
    {
        _productID = Parcel?.Get(UIEventPopup.PRODUCT_ID) ?? 0;
        SetUI();
    }

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    /// <summary>All that wait, one after the other. They come by mail.</summary>
    public void OnClickTake()
    {
        if (ShopManager.instance.GetAttendanceProductInfoByProductID(_productID) is { } info
            && AttendanceProductTable.DaysOf(_productID).Find(day => IsWaiting(info, day.AttendanceRewardOrderNo)) is { } next)
            ShopService.RequestAttendanceReward(_productID, next.AttendanceRewardOrderNo, () =>
            {
                if (isGone)
                    return;
                SetUI();
                if (EventManager.IsRewardableAttendanceProduct(_productID))
                    OnClickTake();
                else
                    Toast.Create(StringTable.Instance.GetItem("FeedbackToast_AttendanceProduct_RewardReceivedByMail"), Toast.eBgColorType.Gray).Show();
            });
    }

    public void OnClickAll() => UIAttendancePackagePopup.Show(_productID, SetUI);

    static bool IsWaiting(AttendanceProductInfo info, int day) => day <= info.last_reward_number && !info.IsRewarded(day);

    void SetUI()
    {
        if (isGone || ShopManager.instance.GetAttendanceProductInfoByProductID(_productID) is not { } info)
            return;

        var days = AttendanceProductTable.DaysOf(_productID);
        var first = Math.Clamp(info.last_reward_number - _attendDatas.Length / 2, 0, Math.Max(0, days.Count - _attendDatas.Length));
        for (var i = 0; i < _attendDatas.Length; i++)
        {
            var row = days.ElementAtOrDefault(first + i);
            _attendDatas[i].sceneObject.active = row != null;
            if (row != null && RewardTable.Instance.GetPackageItem(row.Set_PackageID)?.FirstOrDefault() is { } gift)
                _attendDatas[i].Set(gift, row.AttendanceRewardOrderNo, info.IsRewarded(row.AttendanceRewardOrderNo) ? eAttendCheck.SUCCESS : eAttendCheck.INVALID,
                    isToday: IsWaiting(info, row.AttendanceRewardOrderNo));
        }
        _labelCount.DoRefresh([days.Count(day => info.IsRewarded(day.AttendanceRewardOrderNo)), days.Count]);
        _rewardRemainTime.Set(info.expired_date);
        take.isEnabled = EventManager.IsRewardableAttendanceProduct(_productID);
        (UIPopupManager.instance.GetPopupActivity(UIEventPopup.NAME) as UIEventPopup)?.RefreshNotiIcon();
    }
}
