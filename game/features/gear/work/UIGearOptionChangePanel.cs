namespace Game.Features.Gear.Work;

/// <summary>Draws the options of a piece anew, or only their values. What the player locks stays, and makes the others dearer.</summary>
public sealed class UIGearOptionChangePanel : GearWorkPanel
{
    readonly HashSet<int> _locked = [];

    public UIGearOptionView _options = null!;
    public UILabelHelper _coins = null!, _optionPrice = null!, _valuePrice = null!;

    static int Coin => ConsumeItemTable.Instance.GetOCointItemID;

    public override void OnEnter()
    {
        _locked.Clear();
        base.OnEnter();
    }

    public void OnClickOptions() => Draw(onlyValue: false);

    public void OnClickValues() => Draw(onlyValue: true);

    protected override void ShowGear(GearItem gear, GearItemData row)
    {
        _options.Set(gear, GearBoxer.Id, onClick: Lock);
        foreach (var line in _options.options)
            line.isMarked = line.option != null && _locked.Contains(line.option.ID);
        _coins.DoRefresh([QuorinsInventory.GetItemCount(Coin)]);
        _optionPrice.DoRefresh([Price(row, onlyValue: false).gold, Price(row, onlyValue: false).coins]);
        _valuePrice.DoRefresh([Price(row, onlyValue: true).gold, Price(row, onlyValue: true).coins]);
    }

    /// <summary>At least one option stays free.</summary>
    void Lock(UIGearOption line)
    {
        if (Gear is not { } gear || line.option is not { GroupType: GearOptionGroupType.SUB } option)
            return;
        if (!_locked.Remove(option.ID) && _locked.Count + 1 < gear.Options.Count(other => other?.GroupType == GearOptionGroupType.SUB))
            _locked.Add(option.ID);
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
            "FeedbackToast_TooFewOptionCoins".ShowToast();
        else if (UIPopupShortcut.CheckMoney(gold, RewardTypes.REWARD_GOLD))
            GameItemManager.instance.RequestGearOptionChange(GearBoxer.Id, gear, [.. _locked], cash: false, onlyValue, (_, changed) =>
            {
                Sounds.Play("Global_UI_Costume_Equip");
                Follow(changed);
            });
    }
}
