namespace Game.Features.Training.Staff;

/// <summary>People who can work for the player: what each does, and what he wants for it.</summary>
public sealed class UIStaffPanel : UIPanelActivity
{
    readonly StaffModel _model = new();

    StaffProductItem? _current;

    public UIStaffRow[] _rows = [];
    public UISprite _picture = null!;
    public UILabel _name = null!, _title = null!, _desc = null!, _says = null!, _state = null!, _thanks = null!;
    public ProgressBar _points = null!;
    public UIPriceItem _week = null!, _unlock = null!;
    public UICustomButton _everybody = null!, _film = null!;
    public SceneObject _free = null!, _day = null!;
    public UILabelHelper _dayPrice = null!;

    static int MostPoints => (int)ConstantTable.Instance[ConstantsType.StaffCommissionPointMaxValue];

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

        _model.Show(staff, Manager.IsPlayerStaffOfTypeActive(staff.StaffOptionType));
        _picture.SetSprite(staff.IconImg);
        _name.text = StringTable.Instance.GetItem(staff.StaffName);
        _title.text = StringTable.Instance.GetItem(staff.StaffTitle);
        _desc.text = StringTable.Instance.GetItem(staff.StaffDesc01);
        _says.text = StringTable.Instance.GetItem(staff.StaffDesc02);
        _state.text = StateOf(staff);

        var (isKnown, isToday) = (Manager.IsPlayerStaffOfTypeUnlocked(staff.StaffOptionType), Manager.IsTodaysStaff(staff.StaffID));
        (_week.sceneObject.active, _unlock.sceneObject.active, _free.active) = (isKnown && !isToday, !isKnown, isKnown && isToday);
        (_day.active, _film.sceneObject.active) = (isKnown, isKnown);
        _film.isEnabled = FilmOf(staff) is { } film && AdManager.instance.IsReady(film.Name);
        _film.SetDisableToastStringID("Scene_Staff_NoFilm");
        if (ProductOf(staff, StaffPurchaseCategory.Hire, RewardTypes.REWARD_CASH) is { } week)
            _week.SetPrice(week);
        if (ProductOf(staff, StaffPurchaseCategory.Unlock, RewardTypes.REWARD_CASH) is { } unlock)
            _unlock.SetPrice(unlock);
        _dayPrice.DoRefresh([ProductOf(staff, StaffPurchaseCategory.Hire, RewardTypes.REWARD_GOLD)?.priceAmount ?? 0]);
        _thanks.text = StringTable.Instance.Format("Scene_Staff_Thanks", Manager.CommissionPoint, MostPoints) ?? "";
        _points.value = Manager.CommissionPoint / (float)MostPoints;
        _everybody.isEnabled = Manager.IsAllStaffUnlocked;
        _everybody.SetDisableToastStringID("Scene_Staff_NotAll");
    }

    public override void OnExit()
    {
        _model.Hide();
        base.OnExit();
    }

    public void OnSelectStaff(StaffProductItem staff)
    {
        _current = staff;
        Refresh();
    }

    public void OnClickHCHire() => PayDiamonds(StaffPurchaseCategory.Hire);

    /// <summary>He comes before the player's level brings him, and stays for some time.</summary>
    public void OnClickUnlock() => PayDiamonds(StaffPurchaseCategory.Unlock);

    public void OnClickSCHire()
    {
        if (_current != null && ProductOf(_current, StaffPurchaseCategory.Hire, RewardTypes.REWARD_GOLD) is { } day && UIPopupShortcut.CheckMoney(day.priceAmount, day.priceType))
            StaffService.RequestStaffPurchase(day.productID, isToDay: false, AfterHire);
    }

    public void OnClickFreeHire() => StaffService.RequestStaffPurchase(0, isToDay: true, AfterHire);

    public void OnClickFilm()
    {
        if (_current is { } staff && FilmOf(staff) is { } film)
            AdManager.instance.Show(isWatched =>
            {
                if (isWatched)
                    StaffService.RequestStaffAd(staff.StaffID, film.ID, AfterHire);
            }, film.Name);
    }

    public void OnClickAll()
    {
        var price = (int)ConstantTable.Instance[ConstantsType.AllStaff_HCHire_Cost];
        UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Scene_Staff_All"), StringTable.Instance.Format("Scene_Staff_AskAll", price) ?? "", isYesNo: true,
            () => ResourceShortage.CheckHardCurrency(price, () => StaffService.RequestAllStaffPurchase(After)), null, null, null);
    }

    internal static string StateOf(StaffProductItem staff) => Manager.GetPlayerStaffOfType(staff.StaffOptionType) switch
    {
        { } info when info.expired_datetime > CommonUtil.UTCNow => StringTable.Instance.Format("Scene_Staff_Works", (info.expired_datetime - CommonUtil.UTCNow).ToText(2)) ?? "",
        { unlock: true } => StringTable.Instance.GetItem(Manager.IsTodaysStaff(staff.StaffID) ? "Scene_Staff_Today" : "Scene_Staff_Idle"),
        _ => StringTable.Instance.Format("Scene_Staff_Later", staff.UnlockAchvID % 10000) ?? "",
    };

    static StaffProductData? ProductOf(StaffProductItem staff, StaffPurchaseCategory category, string price) =>
        StaffProductTable.Instance.GetAllStaffProduct(staff.StaffID).Find(row => row.StaffPurchaseType == category && row.priceType == price);

    static AdUnitData? FilmOf(StaffProductItem staff) => AdTable.Items.Values.FirstOrDefault(row => row.ID == staff.Ad_ID);

    void PayDiamonds(StaffPurchaseCategory category)
    {
        if (_current != null && ProductOf(_current, category, RewardTypes.REWARD_CASH) is { } product)
            ResourceShortage.CheckHardCurrency(product.priceAmount, () => StaffService.RequestStaffPurchase(product.productID, isToDay: false, AfterHire));
    }

    void After()
    {
        if (!isGone)
            Refresh();
    }

    /// <summary>He works from now on, or for longer.</summary>
    void AfterHire()
    {
        if (_current is { } staff && Manager.GetPlayerStaffOfType(staff.StaffOptionType) is { } info)
            "FeedbackToast_StaffHire".ShowToast(StringTable.Instance.GetItem(staff.StaffName), (info.expired_datetime - CommonUtil.UTCNow).ToText(2));
        Sounds.Play("Global_UI_Costume_Equip");
        After();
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
