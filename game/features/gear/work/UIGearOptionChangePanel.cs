namespace Game.Features.Gear.Work;

/// <summary>
/// Draws the options of a piece anew, or only their values. What the player locks stays, and makes the others dearer. Each draw earns points;
/// with enough of them, or a ticket, he chooses.
/// </summary>
public sealed class UIGearOptionChangePanel : GearWorkPanel
{
    readonly HashSet<int> listFixedOption = [];

    public UIGearOptionContainer gearOptions = null!;
    public UIToggle _toggleShowMaxLevel = null!;

    /// <summary>What the last draw took away.</summary>
    public SceneObject _before = null!;
    public UILabel _beforeNames = null!, _beforeValues = null!;
    public UIDiscountBox discountBoxUI = null!, discountValueUI = null!;
    public UILabelHelper _materialLabel = null!, _priceLabel = null!, _priceHardLabel = null!;
    public UIGearOptionPointSlider optionSlider = null!, valueSlider = null!;

    /// <summary>Only the best grades let the player raise an option by choice.</summary>
    public UICustomButton selectChangeBtn = null!, selectChangeValueBtn = null!;

    static int Coin => ConsumeItemTable.Instance.GetOCointItemID;

    public override void OnEnter()
    {
        listFixedOption.Clear();
        if (curItem is { } gear)
            listFixedOption.UnionWith(SubOptions(gear).Where((_, index) => gear.LockList.ElementAtOrDefault(index) == 1).Select(option => option.ID));
        _before.active = false;
        base.OnEnter();
    }

    /// <summary>The locks are there again when the player comes back.</summary>
    public override void OnExit()
    {
        if (curItem is { } gear && !GetOptionLockList(gear).SequenceEqual(gear.LockList))
            GameItemService.UpdateGearOptionLock(GetOptionLockList(gear), gear.sn, null);
        base.OnExit();
    }

    public void OnClickOptionChangeButton() => OptionChange(onlyValue: false);

    public void OnClickOptionValueChangeButton() => OptionChange(onlyValue: true);

    public void OnClickGearOptionSelect() => UIGearOptionChangeSelectPopup.Show(curItem!, isGradeSelect: false, SetGearItem);

    public void OnClickGearOptionValueSelect() => UIGearOptionChangeSelectPopup.Show(curItem!, isGradeSelect: true, SetGearItem);

    public void OnClickMaterialView() => UIPopupShortcut.ShowMaterialDetailPopup(GameItemTable.Instance.GetItemData(Coin));

    /// <summary>Other gear leaves coins for more draws.</summary>
    public void OnDismantle() => GameManager.Goto("GearSellMode", new() { { UIGearSellPanel.IS_SELL, false }, { UIGearSellPanel.INTENT_EXCEPT_GEARS, [curItem?.sn ?? 0] } });

    /// <summary>Bound to the switch that shows the last level.</summary>
    public void OnChangeShowMaxLevel() => Refresh();

    /// <summary>What a draw may bring.</summary>
    public void OnOptionList() => UIGearOptionChangeListPopup.Show(curItem);

    protected override void ShowGear(GearItem gear, GearItemData row)
    {
        gearOptions.Set(gear, GearBoxer.Id, _toggleShowMaxLevel.value, OnCheckOption);
        SetCheckMark();
        var (held, needed) = (QuorinsInventory.GetItemCount(Coin), Price(row, onlyValue: false).coins);
        _materialLabel.SetTextWithId(held < needed ? "Scene_EquipGradeUp_ValueRate" : "Scene_EquipGradeUp_ValueRate_Complete", [held, needed]);
        _priceLabel.DoRefresh([Price(row, onlyValue: false).gold, Price(row, onlyValue: false).coins]);
        _priceHardLabel.DoRefresh([Price(row, onlyValue: true).gold, Price(row, onlyValue: true).coins]);
        ShowSale(discountBoxUI, SaleOf(onlyValue: false));
        ShowSale(discountValueUI, SaleOf(onlyValue: true));
        RefreshSliderValue(optionSlider, row.rarity);
        RefreshSliderValue(valueSlider, row.rarity);
        selectChangeBtn.isEnabled = GearOptionChangeTable.Instance.GetOptionSelectData(row.rarity) != null;
        selectChangeValueBtn.isEnabled = GearOptionChangeTable.Instance.IsAbleMaxOptionValueChange(row.rarity);
        selectChangeValueBtn.SetDisableToastStringID("FeedbackToast_RaiseNeedsLegendary");
    }

    void SetCheckMark()
    {
        foreach (var line in gearOptions.items.Where(line => line.option != null))
            line.SetLockMark(listFixedOption.Contains(line.option!.ID));
    }

    /// <summary>More locks earn more points.</summary>
    void RefreshSliderValue(UIGearOptionPointSlider slider, int rarity)
    {
        var (points, price) = (UIGearOptionChangeSelectPopup.PointsOf(slider._isOptionValue), GearOptionChangeTable.Instance.GetOptionSelectData(rarity));
        NotificationManager.WelthData.Set(slider._isOptionValue ? AssetType.OVPoint : AssetType.OSPoint, points,
            price == null ? long.MaxValue : UIGearOptionChangeSelectPopup.NeededPoints(price, slider._isOptionValue));
        slider.SetSliderValue(points, isImmediately: true);
        slider.SetSliderBgValue(points + GearOptionChangeTable.Instance.CalcOptionSelectPoint(price, listFixedOption.Count, slider._isOptionValue));
    }

    static List<GearOption> SubOptions(GearItem gear) => [.. gear.Options.OfType<GearOption>().Where(option => option.GroupType == GearOptionGroupType.SUB)];

    /// <summary>A flag for each option that can change, in their order.</summary>
    List<int> GetOptionLockList(GearItem gear)
    {
        var options = SubOptions(gear);
        return [.. Enumerable.Range(0, gear.LockList.Count).Select(index => options.ElementAtOrDefault(index) is { } option && listFixedOption.Contains(option.ID) ? 1 : 0)];
    }

    /// <summary>At least one option stays free.</summary>
    void OnCheckOption(UIGearOption line)
    {
        if (curItem is not { } gear || line.option is not { GroupType: GearOptionGroupType.SUB } option)
            return;
        if (listFixedOption.Contains(option.ID) || listFixedOption.Count < maxChangeOptionCount(gear))
            UpdateOptionLock(option.ID);
        else
            "FeedBackToast_OptionSelect_Fail".ShowToast();
    }

    void UpdateOptionLock(int optionId)
    {
        if (!listFixedOption.Remove(optionId))
            listFixedOption.Add(optionId);
        Refresh();
    }

    static int maxChangeOptionCount(GearItem gear) => SubOptions(gear).Count - 1;

    (int gold, int coins) Price(GearItemData row, bool onlyValue)
    {
        var table = GearOptionChangeTable.Instance;
        if (table.GetGearOptionChange(row) is not { } price)
            return default;

        var rate = listFixedOption.Count == 0 ? null : table.GetGearOptionFixRate(row.rarity, listFixedOption.Count);
        return onlyValue
            ? (ShopManager.SalePrice(SaleEvent_Type.GearOptionValueChange_Gold, table.CalcValuePrice(rate, price.OptionValueChange_PriceAmount)),
                ShopManager.SalePrice(SaleEvent_Type.GearOptionValueChange_OCoin, table.CalcValueOCoin(rate, price.OptionValueChange_OCoinAmount)))
            : (ShopManager.SalePrice(SaleEvent_Type.GearOptionChange_Coin, table.CalcPrice(rate, price.OptionChange_PriceAmount)),
                ShopManager.SalePrice(SaleEvent_Type.GearOptionChange_OCoin, table.CalcOCoin(rate, price.OptionChange_OCoinAmount)));
    }

    /// <summary>Gold and coins are never cheaper on the same day.</summary>
    public static SaleEvent_Type SaleOf(bool onlyValue)
    {
        var (gold, coins) = onlyValue ? (SaleEvent_Type.GearOptionValueChange_Gold, SaleEvent_Type.GearOptionValueChange_OCoin)
            : (SaleEvent_Type.GearOptionChange_Coin, SaleEvent_Type.GearOptionChange_OCoin);
        return EventManager.instance.listSaleEvent.Exists(sale => sale.event_type == $"{coins}" && CommonUtil.IsInTime(sale.start_date, sale.end_date)) ? coins : gold;
    }

    /// <summary>Options of the highest grade that the next draw would take.</summary>
    int GetMaxOptionValueItemCount(GearItem gear) => SubOptions(gear).Count(option => option.IsMaxRarity && !listFixedOption.Contains(option.ID));

    void OptionChange(bool onlyValue)
    {
        if (curItem is not { GearItemData: { } row } gear)
            return;

        if (QuorinsInventory.GetItemCount(Coin) < Price(row, onlyValue).coins)
            OnClickMaterialView();
        else
            UIPopupShortcut.ShowPremiumGearCheckPopup(onlyValue ? GearCheckType.OptionValueChange : GearCheckType.OptionChange, GetMaxOptionValueItemCount(gear), () => OnOptionChange(onlyValue));
    }

    /// <returns>False while there is too little gold: then diamonds are offered.</returns>
    bool OnOptionChange(bool onlyValue)
    {
        if (curItem is not { GearItemData: { } row } gear)
            return false;

        var (gold, coins) = Price(row, onlyValue);
        return ResourceShortage.CheckSoftCurrency(gold, () => Request(isCash: false), () => Request(isCash: true));

        void Request(bool isCash)
        {
            var points = (int)UIGearOptionChangeSelectPopup.PointsOf(onlyValue);
            gear.SetLocks(GetOptionLockList(gear));
            GameItemManager.instance.RequestGearOptionChange(GearBoxer.Id, gear, [.. listFixedOption], isCash, onlyValue, (before, changed) =>
            {
                SetGearItem(changed);
                if (isGone || !sceneObject.isShown)
                    return;

                ShowBefore(before);
                UIGearOptionChangeResultPopup.ShowDraw(changed, onlyValue, points, listFixedOption, (gold, coins), () => OnOptionChange(onlyValue));
            });
        }
    }

    /// <summary>What the draw replaced.</summary>
    void ShowBefore(GearItem before)
    {
        List<GearOption> gone = [.. SubOptions(before).Where(option => !listFixedOption.Contains(option.ID))];
        _before.active = true;
        _beforeNames.text = string.Join('\n', gone.Select(option => GearOptionTexts.GetOptionName(option)));
        _beforeValues.text = string.Join('\n', gone.Select(option => GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(before.GetOptionLevelIndex(option, GearBoxer.Id)))));
    }
}
