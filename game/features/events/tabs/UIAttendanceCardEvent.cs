namespace Game.Features.Events.Tabs;

/// <summary>A card that brings something each day: its price, or the gifts that wait.</summary>
public sealed class UIAttendanceCardEvent : UITabActivity
{
    int _productID;

    public UIAttendancePackageItem item = null!;

    public override void OnEnterPanel()
    {
        if (_productID == 0)
            item.Init(_productID = Parcel!.Get(UIEventPopup.PRODUCT_ID), AttendanceResultCallback);
        else
            item.SetUI();
    }

    static void AttendanceResultCallback() => (UIPopupManager.instance.GetPopupActivity(UIEventPopup.NAME) as UIEventPopup)?.RefreshNotiIcon();
}
