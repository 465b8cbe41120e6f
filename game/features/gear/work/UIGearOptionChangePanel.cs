namespace Game.Features.Gear.Work;

/// <summary>
/// Draws the options of a piece anew, or only their values. What the player locks stays, and makes the others dearer. Each draw earns points;
/// with enough of them, or a ticket, he chooses.
/// </summary>
public sealed class UIGearOptionChangePanel : GearWorkPanel
{
    readonly HashSet<int> _locked = [];

    public UIGearOptionView _options = null!;
    public UILabelHelper _coins = null!, _optionPrice = null!, _valuePrice = null!;
    public GearOptionPoints _choose = null!, _raise = null!;

    static int Coin => ConsumeItemTable.Instance.GetOCointItemID;

    public override void OnEnter()
    {
        _locked.Clear();
        if (Gear is { } gear)
            _locked.UnionWith(SubOptions(gear).Where((_, index) => gear.LockList.ElementAtOrDefault(index) == 1).Select(option => option.ID));
        base.OnEnter();
    }

    /// <summary>The locks are there again when the player comes back.</summary>
    public override void OnExit()
    {
        if (Gear is { } gear && !Locks(gear).SequenceEqual(gear.LockList))
            GameItemService.UpdateGearOptionLock(Locks(gear), gear.sn, null);
        base.OnExit();
    }

    public void OnClickOptions() => Draw(onlyValue: false);

    public void OnClickValues() => Draw(onlyValue: true);

    public void OnClickChoose() => UIGearOptionChangeSelectPopup.Show(Gear!, isGradeSelect: false, Follow);

    public void OnClickRaise() => UIGearOptionChangeSelectPopup.Show(Gear!, isGradeSelect: true, Follow);

    public void OnClickCoins() => UIMaterialGuideViewPopup.Show(GameItemTable.Instance.GetItemData(Coin));

    protected override void ShowGear(GearItem gear, GearItemData row)
    {
        _options.Set(gear, GearBoxer.Id, onClick: Lock);
        foreach (var line in _options.options)
            line.isMarked = line.option != null && _locked.Contains(line.option.ID);
        _coins.DoRefresh([QuorinsInventory.GetItemCount(Coin)]);
        _optionPrice.DoRefresh([Price(row, onlyValue: false).gold, Price(row, onlyValue: false).coins]);
        _valuePrice.DoRefresh([Price(row, onlyValue: true).gold, Price(row, onlyValue: true).coins]);
        _choose.Show(row.rarity, isGradeSelect: false, _locked.Count);
        _raise.Show(row.rarity, isGradeSelect: true, _locked.Count);
    }

    static List<GearOption> SubOptions(GearItem gear) => [.. gear.Options.OfType<GearOption>().Where(option => option.GroupType == GearOptionGroupType.SUB)];

    /// <summary>A flag for each option that can change, in their order.</summary>
    List<int> Locks(GearItem gear)
    {
        var options = SubOptions(gear);
        return [.. Enumerable.Range(0, gear.LockList.Count).Select(index => options.ElementAtOrDefault(index) is { } option && _locked.Contains(option.ID) ? 1 : 0)];
    }

    /// <summary>At least one option stays free.</summary>
    void Lock(UIGearOption line)
    {
        if (Gear is not { } gear || line.option is not { GroupType: GearOptionGroupType.SUB } option)
            return;
        if (!_locked.Remove(option.ID))
        {
            if (_locked.Count + 1 < SubOptions(gear).Count)
                _locked.Add(option.ID);
            else
                "FeedBackToast_OptionSelect_Fail".ShowToast();
        }

        Refresh();
    }

    (int gold, int coins) Price(GearItemData row, bool onlyValue)
    {
        var table = GearOptionChangeTable.Instance;
        if (table.GetGearOptionChange(row) is not { } price)
            return default;

        var rate = _locked.Count == 0 ? null : table.GetGearOptionFixRate(row.rarity, _locked.Count);
        return onlyValue
            ? (table.CalcValuePrice(rate, price.OptionValueChange_PriceAmount), table.CalcValueOCoin(rate, price.OptionValueChange_OCoinAmount))
            : (table.CalcPrice(rate, price.OptionChange_PriceAmount), table.CalcOCoin(rate, price.OptionChange_OCoinAmount));
    }

    void Draw(bool onlyValue)
    {
        if (Gear is not { GearItemData: { } row } gear)
            return;

        var (gold, coins) = Price(row, onlyValue);
        if (QuorinsInventory.GetItemCount(Coin) < coins)
            OnClickCoins();
        else
            ResourceShortage.CheckSoftCurrency(gold, () => Request(isCash: false), () => Request(isCash: true));

        void Request(bool isCash)
        {
            gear.SetLocks(Locks(gear));
            GameItemManager.instance.RequestGearOptionChange(GearBoxer.Id, gear, [.. _locked], isCash, onlyValue, (_, changed) =>
            {
                Sounds.Play("Global_UI_Costume_Equip");
                Follow(changed);
            });
        }
    }
}

/// <summary>How far the player is from choosing an option, or its grade.</summary>
public sealed class GearOptionPoints : SceneComponent
{
    public UILabelHelper _points = null!, _gain = null!;
    public ProgressBar _bar = null!, _barNext = null!;

    /// <param name="locks">More locks earn more points.</param>
    public void Show(int rarity, bool isGradeSelect, int locks)
    {
        var price = GearOptionChangeTable.Instance.GetOptionSelectData(rarity);
        sceneObject.active = price != null;
        if (price == null)
            return;

        var (points, needed) = (UIGearOptionChangeSelectPopup.PointsOf(isGradeSelect), UIGearOptionChangeSelectPopup.NeededPoints(price, isGradeSelect));
        var gain = GearOptionChangeTable.Instance.CalcOptionSelectPoint(price, locks, isGradeSelect);
        _points.DoRefresh([points, needed]);
        _gain.DoRefresh([gain]);
        _bar.value = Math.Min(1, points / (float)needed);
        _barNext.value = Math.Min(1, (points + gain) / (float)needed);
    }
}
