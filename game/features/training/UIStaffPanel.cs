namespace Game.Features.Training;

/// <summary>People who can work for the player: what each does, and what he wants for it.</summary>
public sealed class UIStaffPanel : UIPanelActivity
{
    StaffProductItem? _current;

    public UIStaffRow[] _rows = [];
    public UISprite _picture = null!;
    public UILabel _name = null!, _title = null!, _desc = null!, _says = null!, _state = null!;
    public UIPriceItem _week = null!;
    public SceneObject _day = null!, _free = null!;
    public UILabelHelper _dayPrice = null!;

    static StaffManager Manager => StaffManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        _current ??= StaffProductTable.Instance.GetStaffItemList().FirstOrDefault();
        Refresh();
        StaffService.RequestStaffInfo(After);
    }

    public override void Refresh()
    {
        base.Refresh();
        var all = StaffProductTable.Instance.GetStaffItemList().OrderBy(row => row.LinkedId).ToList();
        for (var i = 0; i < _rows.Length; i++)
            _rows[i].Show(all.ElementAtOrDefault(i), _current, OnSelectStaff);
        if (_current is not { } staff)
            return;

        _picture.SetSprite(staff.IconImg);
        _name.text = StringTable.Instance.GetItem(staff.StaffName);
        _title.text = StringTable.Instance.GetItem(staff.StaffTitle);
        _desc.text = StringTable.Instance.GetItem(staff.StaffDesc01);
        _says.text = StringTable.Instance.GetItem(staff.StaffDesc02);
        _state.text = StateOf(staff);

        var (isKnown, isToday) = (Manager.IsPlayerStaffOfTypeUnlocked(staff.StaffOptionType), Manager.IsTodaysStaff(staff.StaffID));
        (_week.sceneObject.active, _day.active, _free.active) = (isKnown && !isToday, isKnown, isKnown && isToday);
        if (ProductOf(staff, RewardTypes.REWARD_CASH) is { } week)
            _week.SetPrice(week);
        _dayPrice.DoRefresh([ProductOf(staff, RewardTypes.REWARD_GOLD)?.priceAmount ?? 0]);
    }

    public void OnSelectStaff(StaffProductItem staff)
    {
        _current = staff;
        Refresh();
    }

    public void OnClickHCHire()
    {
        if (_current != null && ProductOf(_current, RewardTypes.REWARD_CASH) is { } week)
            ResourceShortage.CheckHardCurrency(week.priceAmount, () => StaffService.RequestStaffPurchase(week.productID, isToDay: false, After));
    }

    public void OnClickSCHire()
    {
        if (_current != null && ProductOf(_current, RewardTypes.REWARD_GOLD) is { } day && UIPopupShortcut.CheckMoney(day.priceAmount, day.priceType))
            StaffService.RequestStaffPurchase(day.productID, isToDay: false, After);
    }

    public void OnClickFreeHire() => StaffService.RequestStaffPurchase(0, isToDay: true, After);

    internal static string StateOf(StaffProductItem staff) => Manager.GetPlayerStaffOfType(staff.StaffOptionType) switch
    {
        { } info when info.expired_datetime > CommonUtil.UTCNow => StringTable.Instance.Format("Scene_Staff_Works", (info.expired_datetime - CommonUtil.UTCNow).ToText(2)) ?? "",
        { unlock: true } => StringTable.Instance.GetItem(Manager.IsTodaysStaff(staff.StaffID) ? "Scene_Staff_Today" : "Scene_Staff_Idle"),
        _ => StringTable.Instance.Format("Scene_Staff_Later", staff.UnlockAchvID % 10000) ?? "",
    };

    static StaffProductData? ProductOf(StaffProductItem staff, string price) =>
        StaffProductTable.Instance.GetAllStaffProduct(staff.StaffID).Find(row => row.StaffPurchaseType == StaffPurchaseCategory.Hire && row.priceType == price);

    void After()
    {
        if (!isGone)
            Refresh();
    }
}

/// <summary>Somebody in the list of the staff.</summary>
public sealed class UIStaffRow : SceneComponent
{
    Action? _onClick;

    public UISprite _face = null!;
    public UILabel _who = null!, _what = null!;
    public SceneObject _chosen = null!;

    public void Show(StaffProductItem? staff, StaffProductItem? current, Action<StaffProductItem> onClick)
    {
        sceneObject.active = staff != null;
        if (staff == null)
            return;

        _face.SetSprite(staff.IconImg);
        _who.text = StringTable.Instance.GetItem(staff.StaffName);
        _what.text = UIStaffPanel.StateOf(staff);
        (_chosen.active, _onClick) = (staff == current, () => onClick(staff));
    }

    public void OnClickRow() => _onClick?.Invoke();
}
