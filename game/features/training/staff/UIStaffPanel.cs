namespace Game.Features.Training.Staff;

/// <summary>People who can work for the player: what each does, and what he wants for it.</summary>
public sealed class UIStaffPanel : UIPanelActivity
{
    /// <summary>The one who shows first.</summary>
    public static readonly IntentKey<StaffProductItem> StaffProductItem = new();

    readonly StaffModel _model = new();

    StaffProductItem? _current;

    public StaffListItem[] _rows = [];
    public UISprite _picture = null!;
    public UILabel nameLabel = null!, titleLabel = null!, desc01Label = null!, desc02Label = null!, _thanks = null!;

    /// <summary>How long he still works, or offers to come back for less.</summary>
    public UIRemainTime remainTimeLabel = null!;
    public ProgressBar _points = null!;
    public UIPriceItem _week = null!, _unlock = null!;
    public UICustomButton _everybody = null!, _film = null!;
    public SceneObject _free = null!, _day = null!;
    public UILabelHelper _dayPrice = null!;

    static int MostPoints => (int)ConstantTable.Instance[ConstantsType.StaffCommissionPointMaxValue];

    static StaffManager Manager => StaffManager.instance;

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        _current = it.Get(StaffProductItem);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        var all = StaffProductTable.Instance.GetStaffItemList().OrderBy(row => row.LinkedId).ToList();

        // Without a wish, whoever works for nothing today comes first.
        _current ??= all.Find(row => Manager.IsTodaysStaff(row.StaffID)) ?? all.FirstOrDefault();
        for (var i = 0; i < _rows.Length; i++)
            _rows[i].Init(all.ElementAtOrDefault(i), OnSelectStaff);
        Refresh();
        Manager.onStaffInfoRefresh += Refresh;
        GameManager.onSceneChanged += OnSceneChanged;
        Manager.RequestUPdateStaffInfo(forceUpdate: false);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (_current is not { } staff)
            return;

        foreach (var row in _rows)
        {
            row.Refresh();
            row.SetSelectOverlay(staff);
        }

        _model.Show(staff, Manager.IsPlayerStaffOfTypeActive(staff.StaffOptionType));
        _picture.SetSprite(staff.IconImg);
        nameLabel.text = StringTable.Instance.GetItem(staff.StaffName);
        titleLabel.text = StringTable.Instance.GetItem(staff.StaffTitle);
        desc01Label.text = StringTable.Instance.GetItem(staff.StaffDesc01);
        desc02Label.text = StringTable.Instance.GetItem(staff.StaffDesc02);

        var (type, isKnown) = (staff.StaffOptionType, Manager.IsPlayerStaffOfTypeUnlocked(staff.StaffOptionType));
        var (isActive, isBonus) = (Manager.IsPlayerStaffOfTypeActive(type), Manager.IsPlayerStaffOfTypeBonus(type));
        var isToday = Manager.IsTodaysStaff(staff.StaffID) && !Manager.IsRewardedTodayStaff();
        remainTimeLabel.sceneObject.active = isActive || isBonus;
        remainTimeLabel.ChangeTimeLabelKey(isActive ? "Scene_Staff_Works" : "Scene_Staff_BonusTime", null);
        remainTimeLabel.Set(isActive ? Manager.GetPlayerStaffOfType(type)!.expired_datetime : Manager.GetBonusExpireTimeOfType(type));
        (_week.sceneObject.active, _unlock.sceneObject.active, _free.active) = (isKnown && !isToday, !isKnown, isKnown && isToday);
        (_day.active, _film.sceneObject.active) = (isKnown, isKnown);
        _film.isEnabled = FilmOf(staff) is { } film && AdManager.instance.Offer(film.Name, isKnown && AdManager.instance.IsReady(film.Name));
        _film.SetDisableToastStringID("Scene_Staff_NoFilm");
        if (ProductOf(staff, Week, RewardTypes.REWARD_CASH) is { } week)
            _week.SetPrice(week);
        if (ProductOf(staff, StaffPurchaseCategory.Unlock, RewardTypes.REWARD_CASH) is { } unlock)
            _unlock.SetPrice(unlock);
        _dayPrice.DoRefresh([ProductOf(staff, StaffPurchaseCategory.Hire, RewardTypes.REWARD_GOLD)?.priceAmount ?? 0]);
        _thanks.text = StringTable.Instance.Format("Scene_Staff_Thanks", Manager.commissionPoint, MostPoints) ?? "";
        _points.value = Manager.commissionPoint / (float)MostPoints;
        _everybody.isEnabled = Manager.IsAllStaffUnlocked();
        _everybody.SetDisableToastStringID("Scene_Staff_NotAll");
    }

    protected override void Created()
    {
        base.Created();
        remainTimeLabel.Finished += Refresh;
    }

    public override void OnExit()
    {
        Manager.onStaffInfoRefresh -= Refresh;
        GameManager.onSceneChanged -= OnSceneChanged;
        _model.Hide();
        base.OnExit();
    }

    public void OnSelectStaff(StaffProductItem staff)
    {
        _current = staff;
        Refresh();
    }

    public void OnClickHCHire() => PayDiamonds(Week);

    /// <summary>He comes before the player's level brings him, and stays for some time.</summary>
    public void OnClickUnlock() => PayDiamonds(StaffPurchaseCategory.Unlock);

    public void OnClickSCHire()
    {
        if (_current != null && ProductOf(_current, StaffPurchaseCategory.Hire, RewardTypes.REWARD_GOLD) is { } day && UIPopupShortcut.CheckMoney(day.priceAmount, day.priceType))
            StaffService.RequestStaffPurchase(day.StaffID, day.Period, day.productID, isToDay: false);
    }

    public void OnClickFreeHire()
    {
        if (_current != null)
            StaffService.RequestStaffPurchase(_current.StaffID, Constants.instance.TodayStaff_FreeHire_PeriodMin, 0, isToDay: true);
    }

    public void OnClickFilm()
    {
        if (_current is { } staff && FilmOf(staff) is { } film)
            AdManager.instance.Show(isWatched =>
            {
                if (isWatched)
                    StaffService.RequestStaffAd(staff.StaffID, int.Parse(film.ParamReward, CultureInfo.InvariantCulture), film.ID);
            }, film.Name);
    }

    public void OnClick_AllStaffHire() => UIAllStaffHirePopup.Show();

    static StaffProductData? ProductOf(StaffProductItem staff, StaffPurchaseCategory category, string price) =>
        StaffProductTable.Instance.GetAllStaffProduct(staff.StaffID).Find(row => row.StaffPurchaseType == category && row.priceType == price);

    /// <summary>Somebody whose time is hardly over stays for less.</summary>
    StaffPurchaseCategory Week => _current != null && Manager.IsPlayerStaffOfTypeBonus(_current.StaffOptionType) ? StaffPurchaseCategory.BonusHire : StaffPurchaseCategory.Hire;

    static AdUnitData? FilmOf(StaffProductItem staff) => AdTable.Items.Values.FirstOrDefault(row => row.ID == staff.Ad_ID);

    /// <summary>The room has its place for him only now.</summary>
    void OnSceneChanged(GameSceneData scene) => Refresh();

    void PayDiamonds(StaffPurchaseCategory category)
    {
        if (_current != null && ProductOf(_current, category, RewardTypes.REWARD_CASH) is { } product)
            ResourceShortage.CheckHardCurrency(product.priceAmount, () => StaffService.RequestStaffPurchase(product.StaffID, product.Period, product.productID, isToDay: false));
    }
}
