namespace Game.Features.Gear.Potentials;

/// <summary>A set: the best glove that the player ever had for each punch, its potentials, and its missions while a season favours it.</summary>
public sealed class UIGearPotentialListItem : SceneComponent
{
    GearSeasonMissionGroup? _missionGroup;

    public UILabel _gearPotentialPowerGroupName = null!;
    public UILabelHelper _open = null!;
    public UIGearListItem[] _gears = [];
    public UIPotentialItem[] _potentials = [];

    /// <summary>Only while the season favours the set.</summary>
    public SceneObject _seasonOptionItem = null!;
    public UILabelHelper _missionClearLabel = null!;
    public SceneObject _claim = null!;

    /// <param name="chosen">The potential that the sheet shows; 0 for none of this set.</param>
    public void SetPotentialListItem(GearPotentialPowerGroupData group, int chosen, Action<GearPotentialPowerGroupData, int> onClick)
    {
        sceneObject.name = $"Set{group.GearPotentialPowerGroupID}";
        _gearPotentialPowerGroupName.SetTextWithId(group.GearPotentialPowerGroupString);
        for (var i = 0; i < _gears.Length; i++)
            ShowGear(_gears[i], group.GearUniqueIDList.ElementAtOrDefault(i));

        var options = group.PotentialPowerOptionGroupList;
        _open.DoRefresh([options.Count(GearPotentialPowerManager.instance.IsOpen), options.Count]);
        for (var i = 0; i < _potentials.Length; i++)
        {
            var option = options.ElementAtOrDefault(i);
            _potentials[i].SetPotentialItem(option, option > 0 && option == chosen, () => onClick(group, option));
        }

        var isSeason = GearSeasonManager.instance.IsSeasonSetList(group.GearPotentialPowerGroupID, out var missions);
        _missionGroup = isSeason ? GearSeasonManager.instance.GetSeasonMissionGroup(missions) : null;
        _seasonOptionItem.active = _missionGroup != null;
        _missionClearLabel.DoRefresh([_missionGroup?.CurrentSuccessedMissionCount ?? 0, _missionGroup?.Missions.Count ?? 0]);
        _claim.active = _missionGroup?.HasRewardClaim == true;
    }

    public void OnClickAchievementIcon() => UIPopupUtil.ShowPopup(UIGearSeasonMissionPopup.NAME, new()
    {
        { UIGearSeasonMissionPopup.GEAR_SEASON_KEY, GearSeasonManager.instance.GearPotentialPowerSeasonData }, { UIGearSeasonMissionPopup.MISSION_GROUP_KEY, _missionGroup },
    });

    /// <summary>Grey while the player never had any of the design.</summary>
    static void ShowGear(UIGearListItem tile, int design)
    {
        var grades = GearPotentialPowerManager.GradesOf(design);
        tile.sceneObject.active = grades.Count > 0;
        if (grades.Count == 0)
            return;

        var best = grades.FindLast(row => QuorinsInventory.IsPurchasedItem(row.itemID));
        tile.Init(best ?? grades[0], 0);
        tile.SetGrey(best == null);
        tile.onClick = _ => UIGearPotentialPowerGearInfoPopup.Show(best ?? grades[0]);
    }
}

/// <summary>A potential: whether it is open, could be, or how far away it is.</summary>
public sealed class UIPotentialItem : SceneComponent
{
    Action? _onClick;

    public UISprite _potentialOptionIcon = null!;
    public UILabel _name = null!, _state = null!;
    public SceneObject _lockedImageObject = null!, _openImageObject = null!, _isOpen = null!, _mark = null!;

    /// <summary>Hidden for none.</summary>
    public void SetPotentialItem(int optionGroup, bool isChosen, Action onClick)
    {
        var row = PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(optionGroup)?.FirstOrDefault();
        sceneObject.active = row != null;
        if (row == null)
            return;

        _onClick = onClick;
        var isOpen = GearPotentialPowerManager.instance.IsOpen(optionGroup);
        var canOpen = !isOpen && GearPotentialPowerManager.CanOpenPotentialPowerOptionGroup(optionGroup);
        _potentialOptionIcon.spriteName = row.OptionIcon;
        _name.SetTextWithId(row.PotentailPowerString);
        _state.text = isOpen ? StringTable.Instance.GetItem("Scene_GearPotentialPower_IsOpen")
            : canOpen ? StringTable.Instance.GetItem("Scene_GearPotentialPower_CanOpen") : GearTexts.Grade(row.PotentialPowerUnlockGrade);
        (_lockedImageObject.active, _openImageObject.active, _isOpen.active, _mark.active) = (!isOpen && !canOpen, canOpen, isOpen, isChosen);
    }

    public void OnClickIcon() => _onClick?.Invoke();
}
