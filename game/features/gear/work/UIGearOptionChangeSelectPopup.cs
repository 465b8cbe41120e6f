namespace Game.Features.Gear.Work;

/// <summary>Puts an option of the player's choice in the place of another, or raises one to its highest grade. It takes points or a ticket.</summary>
public sealed class UIGearOptionChangeSelectPopup : UIPopupActivity
{
    const string PREFAB_NAME = "GearOptionChangeSelectPopup", TOAST_OPTION_MAX = "FeedbackToast_OptionMax", TOAST_NO_SELECTOPTION = "FeedbackToast_SelectOption",
        TOAST_NO_WEALTH_POINT_OS = "FeedbackToast_NotEnoughOSPoint", TOAST_NO_WEALTH_POINT_OV = "FeedbackToast_NotEnoughOVPoint",
        TOAST_NO_WEALTH_TICKET_OS = "FeedbackToast_NotEnoughOSTicket", TOAST_NO_WEALTH_TICKET_OV = "FeedbackToast_NotEnoughOVTicket",
        STRINGID_TITLE_OPTION = "Popup_OptionSelect_Title", STRINGID_TITLEDESC_OPTION = "Popup_OptionSelect_Desc",
        STRINGID_TITLE_OPTIONGRADE = "Popup_OptionValueSelect_Title", STRINGID_TITLEDESC_OPTIONGRADE = "Popup_OptionValueSelect_Desc";

    static readonly IntentKey<GearItem> INTENT_RESULT_GEAR = new();
    static readonly IntentKey<bool> INTENT_IS_OPTIONVALUE = new();
    static readonly IntentKey<Action<GearItem>> ON_CHANGE = new();

    /// <summary>The option that shall go, and the one that comes for it.</summary>
    static readonly IntentKey<GearOption> OLD_OPTION = new(), NEW_OPTION = new();

    bool _isGradeSelect;
    GearItem _gear = null!;
    GearOption? _lastItem, _lastTargetOption;
    List<GearOption> _optionDescList = [];
    Action<GearItem>? onChangeOption;

    public UILabel _titleLabel = null!, _titleDescLabel = null!, _oldText = null!, _newText = null!, _newDesc = null!;
    public UIGearOptionContainer _gearOptions = null!;
    public UIRecyclingScrollView _scviewGearOptions = null!;

    /// <summary>In place of the list where only the grade rises.</summary>
    public SceneObject _gradeHint = null!, _arrow = null!;

    /// <summary>Whoever presses one that is off reads why.</summary>
    public UICustomButton _changePointButton = null!, _changeTicketButton = null!;
    public UILabelHelper _materialCount = null!;

    /// <summary>What there is of the points, and what the choice would take.</summary>
    public UIGearOptionPointSlider _optionSlider = null!, _valueSlider = null!;

    GearOptionSelect Price => GearOptionChangeTable.Instance.GetOptionSelectData(_gear.Rarity)!;

    int Ticket => _isGradeSelect ? ConsumeItemTable.Instance.GetOptionGradeSelect_TicketID : ConsumeItemTable.Instance.GetOptionSelect_TicketID;

    int NeededTickets => _isGradeSelect ? Price.OptionGradeSelect_TicketAmount : Price.OptionSelect_TicketAmount;

    public static void Show(GearItem gear, bool isGradeSelect, Action<GearItem> onChangeOption) =>
        UIPopupUtil.ShowPopup(PREFAB_NAME, new() { { INTENT_RESULT_GEAR, gear }, { INTENT_IS_OPTIONVALUE, isGradeSelect }, { ON_CHANGE, onChangeOption } });

    public static long PointsOf(bool isGradeSelect) => AccountDataManager.WealthData?.GetWealthAmount(isGradeSelect ? AssetType.OVPoint : AssetType.OSPoint) ?? 0;

    /// <summary>The place keeps its level, so a new option begins with it.</summary>
    int LevelOfPlace => _lastItem == null ? 1 : _gear.GetOptionLevelIndex(_lastItem, GearBoxer.Id);

    public static int NeededPoints(GearOptionSelect price, bool isGradeSelect) => isGradeSelect ? price.OptionGradeSelect_PointAmount : price.OptionSelect_PointAmount;

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_RESULT_GEAR) is not { } gear)
        {
            OnCancel();
            return;
        }

        (_gear, _isGradeSelect, onChangeOption) = (gear, it.Get(INTENT_IS_OPTIONVALUE), it.Get(ON_CHANGE));
        (_lastItem, _lastTargetOption) = (it.Get(OLD_OPTION), it.Get(NEW_OPTION));
        _titleLabel.SetTextWithId(_isGradeSelect ? STRINGID_TITLE_OPTIONGRADE : STRINGID_TITLE_OPTION);
        _titleDescLabel.SetTextWithId(_isGradeSelect ? STRINGID_TITLEDESC_OPTIONGRADE : STRINGID_TITLEDESC_OPTION);
        Refresh();
    }

    /// <summary>Whoever fetched tickets finds the piece as it is now, and what he chose.</summary>
    public override Intent Backup() => new() { { INTENT_RESULT_GEAR, _gear }, { OLD_OPTION, _lastItem }, { NEW_OPTION, _lastTargetOption } };

    public void OnClickChangePoint() => RequestChangeSelectGearOption(isPoint: true);

    public void OnClickChangeTicket() => RequestChangeSelectGearOption(isPoint: false);

    /// <summary>Where to get more tickets.</summary>
    public void OnClickDetailPopup() => UIPopupShortcut.ShowMaterialDetailPopup(GameItemTable.Instance.GetItemData(Ticket));

    void Refresh()
    {
        _gearOptions.Set(_gear, GearBoxer.Id, onClick: OnSelectOption);
        foreach (var line in _gearOptions.items.Where(line => line.option != null && line.option == _lastItem))
        {
            line.SetLockMark(true);
            if (_isGradeSelect)
                line.SetPreview(_lastTargetOption!);
        }

        RefreshGearOptions();
        _gradeHint.active = _isGradeSelect || _lastItem == null;
        _oldText.text = _lastItem == null ? "" : GearOptionTexts.GetOptionName(_lastItem);
        _newText.text = _lastTargetOption == null ? "" : $"{GearOptionTexts.GetOptionName(_lastTargetOption)}{(_isGradeSelect ? $" ({_lastTargetOption.Rarity})" : "")}";
        (_arrow.active, _newDesc.text) = (_lastTargetOption != null, _isGradeSelect ? "" : GearOptionTexts.GetToolTipDesc(_lastTargetOption, LevelOfPlace));
        RefreshButtons();
        RefreshSliderValue();
    }

    /// <summary>Each effect that the piece may get in the place of the chosen one, once: the grade stays.</summary>
    void RefreshGearOptions()
    {
        _optionDescList = _lastItem == null || _isGradeSelect ? [] : [.. (GearOptionTable.Instance.GetOptions(_lastItem.OptionGroupID) ?? [])
            .Where(option => option.GroupType == GearOptionGroupType.SUB && !_gear.Options.Exists(other => other?.EqualType(option) == true))
            .GroupBy(option => (option.Type, option.Param)).Select(same => same.FirstOrDefault(option => option.Rarity == _lastItem.Rarity) ?? same.First())
                .OrderBy(option => option.Type).ThenBy(option => option.ID)];
        _scviewGearOptions.Initialization(_optionDescList.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIGearOption>() is { } line && _optionDescList.ElementAtOrDefault(index) is { } option)
                InitOptionDesc(line, option, index);
        });
    }

    void InitOptionDesc(UIGearOption line, GearOption option, int index)
    {
        line.sceneObject.name = $"Option{index}";
        line.Set(option, LevelOfPlace, OnToggleClick);
        line.SetLockMark(option == _lastTargetOption);
    }

    void RefreshSliderValue()
    {
        (_optionSlider.sceneObject.active, _valueSlider.sceneObject.active) = (!_isGradeSelect, _isGradeSelect);
        var (slider, points) = (_isGradeSelect ? _valueSlider : _optionSlider, PointsOf(_isGradeSelect));
        slider.SetSliderValue(points, isImmediately: true);
        if (_lastTargetOption != null && points >= NeededPoints(Price, _isGradeSelect))
            slider.SetSliderBgValue(points - NeededPoints(Price, _isGradeSelect));
        _materialCount.DoRefresh([QuorinsInventory.GetItemCount(Ticket), NeededTickets]);
    }

    void RefreshButtons()
    {
        var isChosen = _lastItem != null && _lastTargetOption != null;
        _changePointButton.isEnabled = isChosen && PointsOf(_isGradeSelect) >= NeededPoints(Price, _isGradeSelect);
        _changeTicketButton.isEnabled = isChosen && QuorinsInventory.GetItemCount(Ticket) >= NeededTickets;
        var (point, ticket) = _isGradeSelect ? (TOAST_NO_WEALTH_POINT_OV, TOAST_NO_WEALTH_TICKET_OV) : (TOAST_NO_WEALTH_POINT_OS, TOAST_NO_WEALTH_TICKET_OS);
        _changePointButton.SetDisableToastStringID(isChosen ? point : TOAST_NO_SELECTOPTION);
        _changeTicketButton.SetDisableToastStringID(isChosen ? ticket : TOAST_NO_SELECTOPTION);
    }

    void OnSelectOption(UIGearOption target)
    {
        if (target.option is not { GroupType: GearOptionGroupType.SUB } option)
            return;

        var next = _isGradeSelect ? (GearOptionTable.Instance.GetOptions(option.OptionGroupID) ?? []).Find(other => other.EqualType(option) && other.IsMaxRarity) : null;
        if (_isGradeSelect && (next == null || option.IsMaxRarity))
        {
            TOAST_OPTION_MAX.ShowToast();
            return;
        }

        (_lastItem, _lastTargetOption) = (option, next);
        Refresh();
    }

    void OnToggleClick(UIGearOption target)
    {
        _lastTargetOption = target.option;
        Refresh();
    }

    void RequestChangeSelectGearOption(bool isPoint)
    {
        if (_lastItem == null || _lastTargetOption == null)
            return;

        var (points, listOption) = ((int)PointsOf(_isGradeSelect), _gear.Options);
        GameItemService.ChangeSelectGearOption(_gear.LockList, _gear.sn, isPoint, !_isGradeSelect, _lastItem.ID, _lastTargetOption.Type, _lastTargetOption.Param,
            (result, changed) => GameItemManager.Told(() =>
        {
            Sounds.Play("Global_UI_Costume_Equip");
            GameItemManager.instance.RefreshGearItem(GearBoxer.Id, changed);
            onChangeOption?.Invoke(changed!);
            if (isGone)
                return;

            UIGearOptionChangeResultPopup.ShowChoice(changed!, _isGradeSelect, points,
                [.. changed!.Options.OfType<GearOption>().Where(option => !listOption.Contains(option)).Select(option => option.ID)]);
            (_gear, _lastItem, _lastTargetOption) = (changed!, null, null);
            Refresh();
        })(result));
    }
}
