namespace Game.Features.Gear.Work;

/// <summary>Puts an option of the player's choice in the place of another, or raises the grade of one. It takes points or a ticket.</summary>
public sealed class UIGearOptionChangeSelectPopup : UIPopupActivity
{
    const string PREFAB_NAME = "GearOptionChangeSelectPopup";

    static readonly IntentKey<GearItem> INTENT_RESULT_GEAR = new();
    static readonly IntentKey<bool> INTENT_IS_OPTIONVALUE = new();
    static readonly IntentKey<Action<GearItem>> ON_CHANGE = new();

    bool _isGradeSelect;
    GearItem _gear = null!;
    GearOption? _old, _new;
    List<GearOption> _candidates = [];
    Action<GearItem>? _onChange;

    public UILabel _titleLabel = null!, _titleDescLabel = null!, _oldText = null!, _newText = null!, _newDesc = null!;
    public UIGearOptionContainer _gearOptions = null!;
    public UIRecyclingScrollView _scviewGearOptions = null!;

    /// <summary>In place of the list where only the grade rises.</summary>
    public SceneObject _gradeHint = null!, _arrow = null!;

    /// <summary>Whoever presses one that is off reads why.</summary>
    public UICustomButton _changePointButton = null!, _changeTicketButton = null!;
    public UILabelHelper _tickets = null!;

    /// <summary>What there is of the points, and what the choice would take.</summary>
    public UIGearOptionPointSlider _optionSlider = null!, _valueSlider = null!;

    GearOptionSelect Price => GearOptionChangeTable.Instance.GetOptionSelectData(_gear.Rarity)!;

    int Ticket => _isGradeSelect ? ConsumeItemTable.Instance.GetOptionGradeSelect_TicketID : ConsumeItemTable.Instance.GetOptionSelect_TicketID;

    int NeededTickets => _isGradeSelect ? Price.OptionGradeSelect_TicketAmount : Price.OptionSelect_TicketAmount;

    public static void Show(GearItem gear, bool isGradeSelect, Action<GearItem> onChange) =>
        UIPopupUtil.ShowPopup(PREFAB_NAME, new() { { INTENT_RESULT_GEAR, gear }, { INTENT_IS_OPTIONVALUE, isGradeSelect }, { ON_CHANGE, onChange } });

    public static long PointsOf(bool isGradeSelect) => AccountDataManager.WealthData?.GetWealthAmount(isGradeSelect ? AssetType.OVPoint : AssetType.OSPoint) ?? 0;

    public static int NeededPoints(GearOptionSelect price, bool isGradeSelect) => isGradeSelect ? price.OptionGradeSelect_PointAmount : price.OptionSelect_PointAmount;

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_RESULT_GEAR) is not { } gear)
        {
            OnCancel();
            return;
        }

        (_gear, _isGradeSelect, _onChange) = (gear, it.Get(INTENT_IS_OPTIONVALUE), it.Get(ON_CHANGE));
        _titleLabel.SetTextWithId(_isGradeSelect ? "Popup_OptionValueSelect_Title" : "Popup_OptionSelect_Title");
        _titleDescLabel.SetTextWithId(_isGradeSelect ? "Popup_OptionValueSelect_Desc" : "Popup_OptionSelect_Desc");
        Refresh();
    }

    public override void OnClose()
    {
    }

    public void OnClickChangePoint() => Change(usePoint: true);

    public void OnClickChangeTicket() => Change(usePoint: false);

    /// <summary>Where to get more tickets.</summary>
    public void OnClickDetailPopup() => UIPopupShortcut.ShowMaterialDetailPopup(GameItemTable.Instance.GetItemData(Ticket));

    void Refresh()
    {
        _gearOptions.Set(_gear, GearBoxer.Id, onClick: OnClickOld);
        foreach (var line in _gearOptions.items.Where(line => line.option != null && line.option == _old))
        {
            line.SetLockMark(true);
            if (_isGradeSelect)
                line.SetPreview(_new!);
        }

        // Each effect once: its best grade stands for it.
        _candidates = _old == null || _isGradeSelect ? [] : [.. (GearOptionTable.Instance.GetOptions(_old.OptionGroupID) ?? [])
            .Where(option => option.GroupType == GearOptionGroupType.SUB && !_gear.Options.Exists(other => other?.EqualType(option) == true))
            .GroupBy(option => (option.Type, option.Param)).Select(same => same.FirstOrDefault(option => option.Rarity == _old.Rarity) ?? same.First())
                .OrderBy(option => option.Type).ThenBy(option => option.ID)];
        _scviewGearOptions.Initialization(_candidates.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIGearOption>() is not { } line || _candidates.ElementAtOrDefault(index) is not { } option)
                return;

            line.sceneObject.name = $"Option{index}";
            line.Set(option, option.OptionValues.Count, OnClickNew);
            line.SetLockMark(option == _new);
        });
        _gradeHint.active = _isGradeSelect || _old == null;
        _oldText.text = _old == null ? "" : GearOptionTexts.GetOptionName(_old);
        _newText.text = _new == null ? "" : $"{GearOptionTexts.GetOptionName(_new)}{(_isGradeSelect ? $" ({_new.Rarity})" : "")}";
        (_arrow.active, _newDesc.text) = (_new != null, _isGradeSelect ? "" : GearOptionTexts.GetToolTipDesc(_new, 1));
        RefreshButtons();
        (_optionSlider.sceneObject.active, _valueSlider.sceneObject.active) = (!_isGradeSelect, _isGradeSelect);
        var slider = _isGradeSelect ? _valueSlider : _optionSlider;
        var points = PointsOf(_isGradeSelect);
        slider.SetSliderValue(points, isImmediately: true);
        if (_new != null && points >= NeededPoints(Price, _isGradeSelect))
            slider.SetSliderBgValue(points - NeededPoints(Price, _isGradeSelect));
        _tickets.DoRefresh([QuorinsInventory.GetItemCount(Ticket), NeededTickets]);
    }

    void RefreshButtons()
    {
        var isChosen = _old != null && _new != null;
        _changePointButton.isEnabled = isChosen && PointsOf(_isGradeSelect) >= NeededPoints(Price, _isGradeSelect);
        _changeTicketButton.isEnabled = isChosen && QuorinsInventory.GetItemCount(Ticket) >= NeededTickets;
        _changePointButton.SetDisableToastStringID(!isChosen ? "FeedbackToast_SelectOption" : _isGradeSelect ? "FeedbackToast_NotEnoughOVPoint" : "FeedbackToast_NotEnoughOSPoint");
        _changeTicketButton.SetDisableToastStringID(!isChosen ? "FeedbackToast_SelectOption" : _isGradeSelect ? "FeedbackToast_NotEnoughOVTicket" : "FeedbackToast_NotEnoughOSTicket");
    }

    void OnClickOld(UIGearOption line)
    {
        if (line.option is not { GroupType: GearOptionGroupType.SUB } option)
            return;

        var next = _isGradeSelect ? (GearOptionTable.Instance.GetOptions(option.OptionGroupID) ?? []).Find(other => other.EqualType(option) && other.Rarity == option.Rarity + 1) : null;
        if (_isGradeSelect && next == null)
        {
            "FeedbackToast_OptionMax".ShowToast();
            return;
        }

        (_old, _new) = (option, next);
        Refresh();
    }

    void OnClickNew(UIGearOption line)
    {
        _new = line.option;
        Refresh();
    }

    void Change(bool usePoint)
    {
        if (_old == null || _new == null)
            return;

        var points = (int)PointsOf(_isGradeSelect);
        GameItemService.ChangeSelectGearOption(_gear.LockList, _gear.sn, usePoint, !_isGradeSelect, _old.ID, _new.Type, _new.Param, (result, changed) => GameItemManager.Told(() =>
        {
            Sounds.Play("Global_UI_Costume_Equip");
            GameItemManager.instance.RefreshGearItem(GearBoxer.Id, changed);
            _onChange?.Invoke(changed!);
            if (isGone)
                return;

            UIGearOptionChangeResultPopup.ShowChoice(changed!, _isGradeSelect, points,
                [.. changed!.Options.OfType<GearOption>().Where(option => !_gear.Options.Contains(option)).Select(option => option.ID)]);
            (_gear, _old, _new) = (changed!, null, null);
            Refresh();
        })(result));
    }
}
