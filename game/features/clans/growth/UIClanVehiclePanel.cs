namespace Game.Features.Clans.Growth;

/// <summary>The vehicles that a clan collects: what each does, and how far the clan is on the way to it.</summary>
public sealed class UIClanVehiclePanel : UIPanelActivity
{
    List<ClanVehicle> _vehicles = [];
    ClanVehicle? _focused;

    /// <summary>All, and those of each sponsor.</summary>
    public UITabButton[] tabs = [];
    public UIRecyclingScrollView _scrollView = null!;
    public UILabelHelper count = null!, vehicleName = null!, desc = null!, option = null!, earned = null!, progress = null!;
    public UISprite picture = null!;
    public ProgressBar bar = null!;

    /// <summary>Stands in place of how far it is.</summary>
    public SceneObject done = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        var groups = ClanVehicleTable.Instance.sponsor_vehicle_select_data.Values.OrderBy(group => group.index).ToList();
        foreach (var (tab, group) in tabs.Zip(groups))
            tab.onTrigger = _ => Select(group);
        if (groups.Count > 0)
            Select(groups[0]);
    }

    void Select(SponsorVehicleSelect group)
    {
        for (var n = 0; n < tabs.Length; n++)
            tabs[n].isChecked = n + 1 == group.index;
        _vehicles = [.. ClanVehicleTable.Instance.GetClanVehicleList(group.sponsor_type).OrderBy(vehicle => vehicle.order)];
        count.DoRefresh([_vehicles.Count(vehicle => !ClanManager.instance.IsClanVehicleLocked(vehicle)), _vehicles.Count]);
        _scrollView.Initialization(_vehicles.Count, (entry, index) =>
        {
            if (index < _vehicles.Count)
                entry.GetComponent<UIClanVehicleListItem>()?.Set(_vehicles[index], _vehicles[index] == _focused, Focus);
        });
        Focus(_vehicles[0]);
    }

    void Focus(ClanVehicle vehicle)
    {
        _focused = vehicle;
        _scrollView.RefreshAll();
        var (manager, isOwned) = (ClanManager.instance, !ClanManager.instance.IsClanVehicleLocked(vehicle));
        var reached = Math.Min(ClanPerks.ProgressOf(vehicle, manager.clanSponsorInfo, manager.clanInfo), vehicle.achvValue);
        picture.SetSprite(vehicle.Image);
        picture.color = isOwned ? Color.white : new(0.35f, 0.35f, 0.35f);
        vehicleName.SetTextWithId(vehicle.Name);
        desc.SetTextWithId(vehicle.Desc);
        option.SetTextWithId(vehicle.optionDesc, [ClanOptionTable.Instance.GetClanOptionData(vehicle.option)?.value]);
        earned.SetTextWithId(vehicle.achvValue > 0 ? vehicle.Achv_Desc : "Clan_Vehicle_Earned_Clan", [vehicle.achvValue]);
        (done.active, progress.sceneObject.active, bar.value) = (isOwned, !isOwned, isOwned ? 1 : (float)reached / vehicle.achvValue);
        progress.DoRefresh([reached, vehicle.achvValue]);
    }
}

/// <summary>One of them. It is grey until the clan has earned it.</summary>
public sealed class UIClanVehicleListItem : SceneComponent
{
    ClanVehicle? _vehicle;
    Action<ClanVehicle>? _onClick;

    public UISprite picture = null!;
    public UILabelHelper caption = null!;
    public SceneObject chosen = null!, locked = null!;

    public void Set(ClanVehicle vehicle, bool isChosen, Action<ClanVehicle> onClick)
    {
        (_vehicle, _onClick) = (vehicle, onClick);
        picture.SetSprite(vehicle.Icon);
        caption.SetTextWithId(vehicle.Name);
        (chosen.active, locked.active) = (isChosen, ClanManager.instance.IsClanVehicleLocked(vehicle));
        picture.color = locked.active ? new(0.4f, 0.4f, 0.4f) : Color.white;
    }

    public void OnClickVehicle()
    {
        if (_vehicle != null)
            _onClick?.Invoke(_vehicle);
    }
}
