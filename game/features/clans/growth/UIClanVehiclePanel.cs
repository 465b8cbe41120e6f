namespace Game.Features.Clans.Growth;

/// <summary>The vehicles that a clan collects: what each does, and how far the clan is on the way to it.</summary>
public sealed class UIClanVehiclePanel : UIPanelActivity
{
    List<ClanVehicle> _clanVehicleList = [];

    /// <summary>A row of the table's groups, and the vehicle that is shown.</summary>
    int _sponsorIndex, _focusedID;

    /// <summary>All, and those of each sponsor.</summary>
    public UITabButton[] tabs = [];
    public UIRecyclingScrollView _scrollView = null!;
    public UILabelHelper _totalVehicleCount = null!, _modeLabel = null!;
    public UILabelHelper _vehicleName = null!, _vehicleDesc = null!, _vehicleAbilityDesc = null!, _vehicleConditionDesc = null!, _vehicleConditionCount = null!;
    public UISprite _vehicleImage = null!, _clanSponsorImage = null!;
    public ProgressBar _vehicleGauge = null!;

    /// <summary>Stands in place of how far it is.</summary>
    public SceneObject _vehicleCompleteCondition = null!;

    static ClanManager Clans => ClanManager.instance;

    static IEnumerable<SponsorVehicleSelect> Groups => ClanVehicleTable.Instance.sponsor_vehicle_select_data.Values.OrderBy(group => group.index);

    public override void OnEnter()
    {
        base.OnEnter();
        foreach (var (tab, group) in tabs.Zip(Groups))
            tab.onTrigger = _ => RefreshClanVehiclePanel(group.index);
        RefreshClanVehiclePanel(Groups.First().index);
    }

    public override IBackup Backup() => new Place(_sponsorIndex, _focusedID);

    public override void Restore(IBackup? backup)
    {
        if (backup is not Place place)
            return;
        RefreshClanVehiclePanel(place.Sponsor);
        var index = _clanVehicleList.FindIndex(vehicle => vehicle.ID == place.Vehicle);
        if (index < 0)
            return;
        OnRefreshVehicleInfo(_clanVehicleList[index]);
        OnRefreshVehicleList();
        if (_scrollView.IsNecessaryScrolling)
            _scrollView.MoveTo(index);
    }

    void RefreshClanVehiclePanel(int sponsorIndex)
    {
        _sponsorIndex = sponsorIndex;
        foreach (var (tab, group) in tabs.Zip(Groups))
            tab.isChecked = group.index == sponsorIndex;
        _clanVehicleList = GetClanVehicleListBySponsorIndex(sponsorIndex);
        OnRefreshVehicleInfo(_clanVehicleList[0]);
        OnRefreshVehicleList();
    }

    static List<ClanVehicle> GetClanVehicleListBySponsorIndex(int index) =>
        [.. ClanVehicleTable.Instance.GetClanVehicleList(ClanVehicleTable.Instance.GetSponsorVehicleSelectData(index)!.sponsor_type).OrderBy(vehicle => vehicle.ID)];

    void OnRefreshVehicleList()
    {
        _totalVehicleCount.SetTextWithId("Scene_ClanVehicle_Count", [_clanVehicleList.Count(Clans.RetainedClanVehicleList.Contains), _clanVehicleList.Count]);
        _modeLabel.SetTextWithId("Scene_ClanVehicle_SponsorSelect", [StringTable.Instance.GetItem(ClanVehicleTable.Instance.GetSponsorVehicleSelectData(_sponsorIndex)!.String)]);
        _scrollView.Initialization(_clanVehicleList.Count, (entry, index) =>
        {
            if (_clanVehicleList.ElementAtOrDefault(index) is { } vehicle)
                entry.GetComponent<UIClanVehicleListItem>()?.Init(vehicle, _focusedID, Clans.IsClanVehicleLocked(vehicle), clicked =>
                {
                    OnRefreshVehicleInfo(clicked);
                    _scrollView.RefreshAll();
                });
        });
    }

    void OnRefreshVehicleInfo(ClanVehicle vehicle)
    {
        _focusedID = vehicle.ID;
        var isLocked = Clans.IsClanVehicleLocked(vehicle);
        var reached = vehicle.Achv_Type == eClanVehicleAchvType.ClanLevel ? Clans.GetClanSponTypeToLevel(vehicle.sponsor_type) : Clans.GetClanWarResultValue(vehicle.Achv_Detail);
        SetTextureImage(_vehicleImage, vehicle.Image, isLocked);
        _clanSponsorImage.SetSprite(vehicle.SponsorIcon);
        _vehicleName.SetTextWithId("Scene_ClanVehicle_VehicleName", [StringTable.Instance.GetItem(vehicle.Name)]);
        _vehicleDesc.SetTextWithId("Scene_ClanVehicle_VehicleDesc", [StringTable.Instance.GetItem(vehicle.Desc)]);
        var option = ClanOptionTable.Instance.GetClanOptionData(vehicle.option);
        _vehicleAbilityDesc.SetTextWithId($"Scene_ClanVehicle_OptionDesc_{(eClanEffectConditionType)(option?.Effect_Condition ?? 0)}",
            [StringTable.Instance.Format(vehicle.optionDesc, option?.value)]);
        _vehicleConditionDesc.SetTextWithId("Scene_ClanVehicle_AchvDesc",
            [vehicle.achvValue > 0 ? StringTable.Instance.Format(vehicle.Achv_Desc, vehicle.achvValue) : StringTable.Instance.GetItem("Clan_Vehicle_Earned_Clan")]);
        _vehicleConditionCount.SetTextWithId("Scene_ClanVehicle_AchvValue", [Math.Min(reached, vehicle.achvValue), vehicle.achvValue]);
        SetSliderBar(isLocked ? (float)reached / vehicle.achvValue : 1);
    }

    void SetSliderBar(float percent) =>
        (_vehicleGauge.value, _vehicleConditionCount.sceneObject.active, _vehicleCompleteCondition.active) = (percent, percent < 1, percent >= 1);

    static void SetTextureImage(UISprite picture, string textureName, bool isDimmed)
    {
        picture.SetSprite(textureName);
        picture.color = isDimmed ? new(0.35f, 0.35f, 0.35f) : Color.white;
    }

    sealed record Place(int Sponsor, int Vehicle) : IBackup;
}

/// <summary>One of them. It is grey until the clan has earned it.</summary>
public sealed class UIClanVehicleListItem : SceneComponent
{
    ClanVehicle? _clanVehicle;
    Action<ClanVehicle>? onItemClick;

    public UISprite _vehicleImage = null!;
    public UILabelHelper caption = null!;
    public SceneObject _selectedSprite = null!, _dimmedSprite = null!;

    public void Init(ClanVehicle clanVehicle, int selectedId, bool isDimmed, Action<ClanVehicle> onClickAction)
    {
        (_clanVehicle, onItemClick) = (clanVehicle, onClickAction);
        _vehicleImage.SetSprite(clanVehicle.Icon);
        _vehicleImage.color = isDimmed ? new(0.4f, 0.4f, 0.4f) : Color.white;
        caption.SetTextWithId(clanVehicle.Name);
        (_selectedSprite.active, _dimmedSprite.active) = (clanVehicle.ID == selectedId, isDimmed);
    }

    public void OnVehicleItemClick()
    {
        if (_clanVehicle != null)
            onItemClick?.Invoke(_clanVehicle);
    }
}
