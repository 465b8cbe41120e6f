namespace Game.Features.Shop.Offers;

/// <summary>All days of a card: what was taken, what waits and what is still to come.</summary>
public sealed class UIAttendanceProductPopup : UIPopupActivity
{
    public const string NAME = "AttendanceProductPopup";
    public static readonly IntentKey<int> PRODUCT_ID = new();

    readonly List<UIAttendanceListItem> _days = [];
    AttendanceProductData _row = null!;

    public UILabel title = null!;
    public UIGrid grid = null!;
    public UICustomButton take = null!;

    public static void Show(int productId) => UIPopupUtil.ShowPopup(NAME, new() { { PRODUCT_ID, productId } });

    public override void OnCreate(Intent it)
    {
        _row = AttendanceProductTable.Instance.GetAttendanceProductData(it.Get(PRODUCT_ID))!;
        title.text = StringTable.Instance.GetItem(_row.ProductNameString);
        foreach (var day in AttendanceProductManager.DaysOf(_row))
        {
            if (grid.transform.AttatchObject<UIAttendanceListItem>("prefabs/ui/listitems/AttendanceListItem") is { } cell)
                _days.Add(cell);
        }
        grid.Reposition();
        Refresh();
    }

    public override void OnClose()
    {
    }

    public void OnClickTake() => AttendanceProductManager.Take(_row.productID, () =>
    {
        if (!isGone)
            Refresh();
    });

    void Refresh()
    {
        var rows = AttendanceProductManager.DaysOf(_row);
        for (var i = 0; i < _days.Count; i++)
            _days[i].Set(rows[i], AttendanceProductManager.Find(_row.productID));
        take.isEnabled = AttendanceProductManager.Waiting(_row.productID).Count > 0;
    }
}

/// <summary>One day of a card.</summary>
public sealed class UIAttendanceListItem : SceneComponent
{
    public UILabelHelper day = null!;
    public UICommonRewardIcon_RecyclingScrollListItem icon = null!;
    public SceneObject taken = null!, waiting = null!;

    public void Set(AttendanceRewardData row, AttendanceProductInfo? info)
    {
        day.SetTextWithId("Shop_Day", [row.AttendanceRewardOrderNo]);
        icon.Set(RewardTable.Instance.GetPackageItem(row.Set_PackageID)![^1]);
        taken.active = info != null && AttendanceProductManager.IsTaken(info, row.AttendanceRewardOrderNo);
        waiting.active = info != null && !taken.active && row.AttendanceRewardOrderNo <= info.last_reward_number;
    }
}
