namespace Game.Features.Gear.Potentials;

/// <summary>A set: the best glove that the player ever had for each punch, its potentials, and its missions while a season favours it.</summary>
public sealed class UIGearPotentialListItem : SceneComponent
{
    public UILabel _gearPotentialPowerGroupName = null!;
    public UISprite _gearPotentialPowerGroupIcon = null!;
    public UILabelHelper _open = null!;
    public UIGearListItem[] _gearSetGrid = [];
    public UIPotentialItem[] _potentialItems = [];

    /// <summary>Only while the season favours the set.</summary>
    public UIGearPotentialListItemSeasonOption _seasonOptionItem = null!;
    public SceneObject _seasonMarkIcon = null!;

    /// <param name="chosen">The potential that the sheet shows; 0 for none of this set.</param>
    /// <param name="isSeasonSetOn">On the tab of the season its gear shows as it can become.</param>
    public void SetPotentialListItem(GearPotentialPowerGroupData gearPotentialPowerGroupData, int chosen, bool isSeasonSetOn, Action<GearPotentialPowerGroupData, int> onClick)
    {
        sceneObject.name = $"Set{gearPotentialPowerGroupData.GearPotentialPowerGroupID}";
        _gearPotentialPowerGroupName.SetTextWithId(gearPotentialPowerGroupData.GearPotentialPowerGroupString);
        _gearPotentialPowerGroupIcon.SetSprite(gearPotentialPowerGroupData.GearPotentialPowerGroupIcon);
        CreateGearListItems(_gearSetGrid, gearPotentialPowerGroupData, isSeasonSetOn, OnShowGearPotentialPowerGearInfoPopup);

        var options = gearPotentialPowerGroupData.PotentialPowerOptionGroupList;
        _open.DoRefresh([options.Count(GearPotentialPowerManager.instance.IsOpen), options.Count]);
        for (var i = 0; i < _potentialItems.Length; i++)
        {
            var option = options.ElementAtOrDefault(i);
            _potentialItems[i].SetPotentialItem(gearPotentialPowerGroupData.GearPotentialPowerGroupID, option, option > 0 && option == chosen, () => onClick(gearPotentialPowerGroupData, option));
        }

        var isSeason = GearSeasonManager.instance.IsSeasonSetList(gearPotentialPowerGroupData.GearPotentialPowerGroupID, out var missions);
        _seasonMarkIcon.active = isSeason;
        _seasonOptionItem.Set(isSeason ? GearSeasonManager.instance.GetSeasonMissionGroup(missions) : null);
    }

    /// <summary>The best piece of each design that the player ever had. Grey where he never had any, but in a season: then the last grade invites him.</summary>
    public static void CreateGearListItems(UIGearListItem[] tiles, GearPotentialPowerGroupData? groupData, bool isSeasonSetOn, Action<UIGearListItem> onClick)
    {
        for (var i = 0; i < tiles.Length; i++)
        {
            var tile = tiles[i];
            var grades = GearPotentialPowerManager.GradesOf(groupData?.GearUniqueIDList.ElementAtOrDefault(i) ?? 0);
            tile.sceneObject.active = grades.Count > 0;
            if (grades.Count == 0)
                continue;

            var best = grades.FindLast(row => QuorinsInventory.IsPurchasedItem(row.itemID));
            tile.InitDictionary(best ?? (isSeasonSetOn ? grades[^1] : grades[0]), best != null || isSeasonSetOn, onClick);
        }
    }

    /// <summary>A design that the player never had shows the grade from which on it has potentials.</summary>
    static void OnShowGearPotentialPowerGearInfoPopup(UIGearListItem gearListItem)
    {
        var row = gearListItem.currentGearItemData!;
        var first = PotentialPowerOptionGroupTable.Instance.GetMinimumPotentialPowerUnlockGrade(row.UniqueUpgradeID);
        UIPopupShortcut.ShowGearDetailPopup(QuorinsInventory.IsPurchasedItem(row.itemID) ? row : GearPotentialPowerManager.GradesOf(row.UniqueUpgradeID).Find(grade => grade.rarity == first) ?? row);
    }
}

/// <summary>How far the player is with the missions that a season has for a set, and the way to them.</summary>
public sealed class UIGearPotentialListItemSeasonOption : SceneComponent
{
    GearSeasonMissionGroup? _missionGroup;

    public UILabelHelper _missionClearLebel = null!;
    public ProgressBar _missionSuccessRateSprite = null!;

    /// <summary>Something can be taken.</summary>
    public SceneObject _notificationIcon = null!;

    /// <summary>Hidden for none.</summary>
    public void Set(GearSeasonMissionGroup? missionGroup)
    {
        _missionGroup = missionGroup;
        sceneObject.active = missionGroup != null;
        _missionClearLebel.DoRefresh([missionGroup?.CurrentSuccessedMissionCount ?? 0, missionGroup?.MissionCount ?? 0]);
        _missionSuccessRateSprite.value = missionGroup?.MissionCompleteRate ?? 0;
        _notificationIcon.active = missionGroup?.HasRewardClaim == true;
    }

    public void OnClickAchievementIcon() => UIGearSeasonMissionPopup.Show(_missionGroup);
}

/// <summary>A potential: whether it is open, could be, or how far away it is. Pointed at, it tells what it does.</summary>
public sealed class UIPotentialItem : SceneComponent
{
    const float Fading = 0.1f;

    Action? _onClick;
    string _optionDesc = "", _unlockLevel = "";

    public UISprite _potentialOptionIcon = null!;
    public UILabel _name = null!, _state = null!;
    public SceneObject _lockedImageObject = null!, _openImageObject = null!, _isOpen = null!, _mark = null!;
    public UICommonToolTipHelper _more = null!;

    [Runtime] public bool IsPotentialPowerUnlocked { get; private set; }

    [Runtime] public bool CanOpenPotentialPower { get; private set; }

    /// <summary>Hidden for none.</summary>
    public void SetPotentialItem(int powerGroupID, int optionGroupID, bool isChosen, Action onClick)
    {
        var row = PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(optionGroupID)?.FirstOrDefault();
        sceneObject.active = row != null;
        if (row == null)
            return;

        _onClick = onClick;
        IsPotentialPowerUnlocked = GearPotentialPowerManager.instance.IsOpen(optionGroupID);
        CanOpenPotentialPower = !IsPotentialPowerUnlocked && GearPotentialPowerManager.CanOpenPotentialPowerOptionGroup(optionGroupID);
        _potentialOptionIcon.spriteName = row.OptionIcon;
        _name.SetTextWithId(row.PotentailPowerString);
        _state.text = IsPotentialPowerUnlocked ? StringTable.Instance.GetItem("Scene_GearPotentialPower_IsOpen")
            : CanOpenPotentialPower ? StringTable.Instance.GetItem("Scene_GearPotentialPower_CanOpen") : GearTexts.Grade(row.PotentialPowerUnlockGrade);
        (_lockedImageObject.active, _openImageObject.active, _isOpen.active, _mark.active) =
            (!IsPotentialPowerUnlocked && !CanOpenPotentialPower, CanOpenPotentialPower, IsPotentialPowerUnlocked, isChosen);

        SetTooltip(UIPotentialPowerOptionView.EffectOf(row), row.PotentialPowerUnlockGrade, GearPotentialPowerManager.GetPotentialPowerUnlockLevel(powerGroupID, optionGroupID));
    }

    void SetTooltip(string optionDesc, int unlockGrade, int unlockLevel)
    {
        (_optionDesc, _unlockLevel) = (optionDesc, StringTable.Instance.Format("Scene_GearPotentialPower_Need", GearTexts.Grade(unlockGrade), unlockLevel) ?? "");
        (_more.onOpen, _more.onClose) = (OnPressIcon, OnReleaseIcon);
    }

    public void OnClickIcon() => _onClick?.Invoke();

    void OnPressIcon() => UIPotentialUnlockConditionTooltip.OnTooltipStart(sceneObject, _name.text ?? "", _unlockLevel, _optionDesc, IsPotentialPowerUnlocked, Fading);

    static void OnReleaseIcon() => UIPotentialUnlockConditionTooltip.OnToolTipEnd();
}
