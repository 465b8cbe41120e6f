namespace Game.Features.Gear.Potentials;

/// <summary>A potential in full, with the way to open it.</summary>
public sealed class UIPotentialPowerOptionView : SceneComponent
{
    GearPotentialPowerGroupData? _group;
    int _option, _price;
    Action? _onOpened;

    public UISprite _icon = null!;
    public UILabel _name = null!, _effect = null!;
    public UIPotentialPowerOptionListItem[] _potentialPowerOptionListItems = [];
    public UIPriceItem _openAbilityButton = null!;

    /// <summary>While a season favours the set, opening is free.</summary>
    public UICustomButton _openAbilityButton_Season = null!;
    public SceneObject _completeLabelObject = null!, _hint = null!;

    static GearPotentialPowerManager Manager => GearPotentialPowerManager.instance;

    public void Show(GearPotentialPowerGroupData? group, int option, Action onOpened)
    {
        (_group, _option, _onOpened) = (group, option, onOpened);
        var rows = PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(option) ?? [];
        sceneObject.active = group != null && rows.Count > 0;
        if (group == null || rows.Count == 0)
            return;

        _icon.spriteName = rows[0].OptionIcon;
        _name.SetTextWithId(rows[0].PotentailPowerString);
        _effect.text = GearOptionTable.Instance.GetRawOption(rows[0].OptionID) is { } effect
            ? $"{GearOptionTexts.GetOptionName(effect)} {GearOptionTexts.GetOptionValueString(effect, effect.GetOptionValue(1))}" : "";
        var level = GearPotentialPowerManager.GetPotentialPowerUnlockLevel(group.GearPotentialPowerGroupID, option);
        for (var i = 0; i < _potentialPowerOptionListItems.Length; i++)
            _potentialPowerOptionListItems[i].SetPotentialPowerOptionListItem(rows.ElementAtOrDefault(i), level);

        var (isOpen, canOpen) = (Manager.IsOpen(option), GearPotentialPowerManager.CanOpenPotentialPowerOptionGroup(option));
        var isSeason = GearSeasonManager.instance.IsSeasonSetList(group.GearPotentialPowerGroupID, out _);
        _price = GameCustomTable.Instance.GetPotentialPowerOpenPriceValue(rows[0].PotentialPowerUnlockGrade);
        _openAbilityButton.SetPrice(RewardTypes.REWARD_GOLD, _price);
        _openAbilityButton.sceneObject.active = canOpen && !isOpen && !isSeason;
        _openAbilityButton_Season.sceneObject.active = canOpen && !isOpen && isSeason;
        (_completeLabelObject.active, _hint.active) = (isOpen, !isOpen && !canOpen);
    }

    public void OnClickOpenAbilityButton()
    {
        if (GearSeasonManager.instance.IsSeasonSetList(_group!.GearPotentialPowerGroupID, out _))
            RequestEquipGearPotential(isPriceCash: false);
        else
            ResourceShortage.CheckSoftCurrency(_price, () => RequestEquipGearPotential(isPriceCash: false), () => RequestEquipGearPotential(isPriceCash: true));
    }

    void RequestEquipGearPotential(bool isPriceCash) => GearPotentialPowerService.RequestEquipGearPotential(_group!.GearPotentialPowerGroupID, _option, isPriceCash, () =>
    {
        Manager.CheckAllOpeningPotentialOptionsPossible();
        Sounds.Play("Global_UI_Costume_Equip");
        "Toast_Popup_PotentialPowerOption_Opened".ShowToast();
        if (!isGone && sceneObject.isShown)
            _onOpened?.Invoke();
    });
}

/// <summary>How far one glove of a set must be for a potential.</summary>
public sealed class UIPotentialPowerOptionListItem : SceneComponent
{
    public UIGearListItem _gearListItem = null!;
    public UILabel _gearName = null!;
    public UILabelHelper _gearLevelLabel = null!;
    public SceneObject _isReached = null!;

    /// <summary>Hidden for none.</summary>
    /// <param name="level">As the season asks for it.</param>
    public void SetPotentialPowerOptionListItem(PotentialPowerOptionGroupData? data, int level)
    {
        var grades = data == null ? [] : GearPotentialPowerManager.GradesOf(data.GearUniqueID);
        sceneObject.active = grades.Count > 0;
        if (data == null || grades.Count == 0)
            return;

        var row = grades.Find(row => row.rarity == data.PotentialPowerUnlockGrade) ?? grades[0];
        var isReached = GearPotentialPowerManager.CanOpenPotentialPowerOptionGroup(data.PotentialPowerOptionGroupID, data.GearUniqueID);
        _gearListItem.Init(row, 0);
        _gearListItem.SetGrey(!isReached);
        _gearName.SetTextWithId(row.nameID);
        _gearLevelLabel.DoRefresh([GearTexts.Grade(data.PotentialPowerUnlockGrade), level]);
        _isReached.active = isReached;
    }
}
