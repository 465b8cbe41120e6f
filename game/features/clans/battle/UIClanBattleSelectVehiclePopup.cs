namespace Game.Features.Clans.Battle;

/// <summary>With which vehicle the player comes to battles of his clan.</summary>
public sealed class UIClanBattleSelectVehiclePopup : UIPopupActivity
{
    public const string PREFAB_NAME = "ClanBattleSelectVehiclePopup";

    List<VehicleLook> _vehicles = [];
    int _focused;

    public UIRecyclingScrollView _scrollView = null!;
    public UICustomButton _selectButton = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        (_vehicles, _focused) = (ClanVehicles.All, ClanManager.instance.ClanBattlePresetInfo?.vehicle_id ?? 0);
        _scrollView.Initialization(_vehicles.Count, (entry, index) =>
        {
            if (index < _vehicles.Count)
                entry.GetComponent<UIClanBattleSelectVehicleListItem>()?.Set(_vehicles[index], _vehicles[index].Id == _focused, OnClickListItem);
        });
        _selectButton.isEnabled = false;
    }

    public override void OnClose() { }

    public void OnClickSelect() => ClanManager.instance.SendMyClanBattlePresetVehicleID(_focused, OnOK);

    void OnClickListItem(int vehicle)
    {
        _focused = vehicle;
        _selectButton.isEnabled = vehicle != ClanManager.instance.ClanBattlePresetInfo?.vehicle_id;
        _scrollView.RefreshAll();
    }
}

/// <summary>One of them. What nobody has earned yet is grey.</summary>
public sealed class UIClanBattleSelectVehicleListItem : SceneComponent
{
    VehicleLook? _row;
    Action<int>? _onClickItem;

    public UISprite _vehicle = null!;
    public UILabelHelper _vehicleName = null!;
    public SceneObject _selected = null!, _dimmed = null!, _clanMark = null!;

    public void Set(VehicleLook row, bool isChosen, Action<int> onClickItem)
    {
        (_row, _onClickItem, sceneObject.name) = (row, onClickItem, $"{row.Id}");
        _vehicle.SetSprite(row.Icon);
        _vehicle.color = row.IsOwned ? Color.white : new(0.4f, 0.4f, 0.4f);
        _vehicleName.SetTextWithId(row.Name);
        (_selected.active, _dimmed.active, _clanMark.active) = (isChosen, !row.IsOwned, row.IsOfClan);
    }

    public void OnClickVehicleListItem()
    {
        if (_row is { IsOwned: true })
            _onClickItem?.Invoke(_row.Id);
        else
            "Clan_Vehicle_NotYet".ShowToast();
    }
}
