namespace Game.Features.Clans.Battle;

/// <summary>With which vehicle the player comes to battles of his clan.</summary>
public sealed class UIClanBattleSelectVehiclePopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ClanBattleSelectVehiclePopup";

    /// <summary>The mark of the clan, which its vehicles carry.</summary>
    public static readonly IntentKey<string> INTENT_CLAN_MARK_PATH = new("CLAN_MARK_PATH");
    public static readonly IntentKey<Action<ClanMatchPresetInfo?, List<ClanMemberInfo>?>> INTENT_ONCHANGE_ACTION = new("ONCHANGE_ACTION");

    List<ClanBattleSelectVehicleListItemViewModel> _vehicleViewModelList = [];
    int _focusedVehicleIndex;
    string _clanMarkPath = "";
    Action<ClanMatchPresetInfo?, List<ClanMemberInfo>?>? _onChangeClanMatchPresetInfo;

    public UIRecyclingScrollView _scrollView = null!;
    public UICustomButton _selectButton = null!;

    static int _SelectedVehicleIndex => ClanManager.instance.ClanBattlePresetInfo?.vehicle_id ?? 0;

    public override void OnCreate(Intent it)
    {
        (_clanMarkPath, _onChangeClanMatchPresetInfo) = (it.Get(INTENT_CLAN_MARK_PATH) ?? "", it.Get(INTENT_ONCHANGE_ACTION));
        _focusedVehicleIndex = _SelectedVehicleIndex;
        CreateViewModel();
        _scrollView.Initialization(_vehicleViewModelList.Count, OnEventChangeIndexCallback);
        _selectButton.isEnabled = false;
    }

    public void OnClickSelect() => ClanManager.instance.SendMyClanBattlePresetVehicleID(_focusedVehicleIndex, (_, preset, members) =>
    {
        OnCancel();
        _onChangeClanMatchPresetInfo?.Invoke(preset, members);
    });

    /// <summary>What the player has stands first, and of that what his clan gave him.</summary>
    void CreateViewModel() => _vehicleViewModelList =
    [
        .. ClanVehicleTable.Instance.clan_vehicle_data.Values.Select(vehicle => new ClanBattleSelectVehicleListItemViewModel(vehicle, _clanMarkPath))
            .Concat(SuperRichTable.Items.Values.Where(row => row.Category == eSuperRichType.VEHICLE && (row.IsActive || SuperRichManager.Instance.IsOwnSuperRich(row.Id)))
                .Select(car => new ClanBattleSelectVehicleListItemViewModel(car)))
            .OrderByDescending(vehicle => vehicle.isSelestAble).ThenByDescending(vehicle => vehicle.clanMarkPath.Length > 0).ThenBy(vehicle => vehicle.index),
    ];

    void OnEventChangeIndexCallback(UIRecyclingListItem entry, int index)
    {
        if (index < _vehicleViewModelList.Count)
            entry.GetComponent<UIClanBattleSelectVehicleListItem>()?.Set(_vehicleViewModelList[index], _focusedVehicleIndex, _SelectedVehicleIndex, OnClickListItem);
    }

    void OnClickListItem(int vehicle)
    {
        _focusedVehicleIndex = vehicle;
        _selectButton.isEnabled = vehicle != _SelectedVehicleIndex;
        _scrollView.RefreshAll();
    }
}

/// <summary>One of them. What nobody has earned yet is grey.</summary>
public sealed class UIClanBattleSelectVehicleListItem : SceneComponent
{
    static readonly Color _nameActiveColor = Color.white, _nameDeActiveColor = new(0.4f, 0.4f, 0.4f);

    int _vehicleIndex;
    bool _isSelectAble;
    Action<int>? _onClickItem;

    public UISprite _vehicle = null!;
    public UILabelHelper _vehicleName = null!;
    public UIResourceTexture _clanMark = null!;

    /// <summary>The player looks at it; he drives it now; he can't have it yet.</summary>
    public SceneObject _focus = null!, _selected = null!, _dimmed = null!;

    public void Set(ClanBattleSelectVehicleListItemViewModel vehicle, int focusID, int selectedID, Action<int> onClickItem)
    {
        _vehicleIndex = vehicle.index;
        _isSelectAble = vehicle.isSelestAble;
        _onClickItem = onClickItem;
        sceneObject.name = $"{vehicle.index}";
        _vehicle.SetSprite(vehicle.vehiclePath);
        _vehicle.color = _isSelectAble ? _nameActiveColor : _nameDeActiveColor;
        _vehicleName.SetTextWithId(vehicle.vehicleName);
        _clanMark.sceneObject.active = vehicle.clanMarkPath.Length > 0;
        _clanMark.textureAssetPath = ClanManager.ClanMarkPath + vehicle.clanMarkPath;
        (_focus.active, _selected.active, _dimmed.active) = (focusID == _vehicleIndex, selectedID == _vehicleIndex, !_isSelectAble);
    }

    public void OnClickVehicleListItem()
    {
        if (_isSelectAble)
            _onClickItem?.Invoke(_vehicleIndex);
        else
            "Clan_Vehicle_NotYet".ShowToast();
    }
}
