namespace Game.Features.Gear.Manage;

/// <summary>
/// A list of gear. On some screens the player looks at one piece after the other, on others he chooses several at once, one by one or all
/// of a grade.
/// </summary>
public sealed class UIGearManagePanel : SceneComponent
{
    /// <summary>Seconds in which the list glides to a piece.</summary>
    const float ScrollStrength = 8;

    const string _strUpSound = "Global_UI_Costume_Equip", _strDownSound = "Global_UI_Popup_Close";

    readonly HashSet<long> _selected = [];

    Action? _onChange;
    Func<bool>? _isFull;

    public UIGearGrid _grid = null!;
    public UIGearRaritySelectButton[] raritySelectButtons = [];

    [Runtime] public List<GearItem> gearList { get; private set; } = [];

    /// <summary>The piece that the player looks at.</summary>
    [Runtime] public GearItem? currentItem { get; private set; }

    /// <summary>The pieces that he chose.</summary>
    public List<GearItem> Selected => gearList.FindAll(gear => _selected.Contains(gear.sn));

    /// <summary>Shows gear to look at: the last piece again, if it is still there.</summary>
    /// <param name="sn">The piece to show first; 0 for the last one.</param>
    /// <param name="more">What more room costs, and who buys it.</param>
    /// <param name="free">Places that are left.</param>
    public void RefreshItems(List<GearItem> gears, long sn, Action<GearItem> onGearItemClick, (int price, Action buy)? more = null, int free = 0)
    {
        gearList = gears;
        currentItem = gears.Find(gear => gear.sn == sn) ?? gears.Find(gear => gear.sn == currentItem?.sn) ?? gears.Find(gear => GearBoxer.Data?.IsEquippedGear(gear) == true) ?? gears.FirstOrDefault();
        _grid.Show(gears, gear => gear.sn == currentItem?.sn, gear =>
        {
            currentItem = gear;
            _grid.Refresh();
            onGearItemClick(gear);
        }, more: more, free: free);
        if (sn > 0 && currentItem?.sn == sn)
            _grid._scrollView.AutoScroll(gears.IndexOf(currentItem), ScrollStrength);
    }

    /// <summary>Shows gear out of which the player chooses some. What he chose before and what is still there stays chosen.</summary>
    /// <param name="isFull">No more can be chosen.</param>
    /// <param name="worth">More than 1 for pieces that count more than others.</param>
    public void RefreshSelection(List<GearItem> gears, Action onChange, Func<bool>? isFull = null, Func<GearItem, decimal>? worth = null)
    {
        (gearList, _onChange, _isFull) = (gears, onChange, isFull);
        _selected.IntersectWith(gears.Select(gear => gear.sn));
        _grid.Show(gears, gear => _selected.Contains(gear.sn), UpdateSelectGearItem, worth);
        foreach (var button in raritySelectButtons)
            button.Bind(OnToggleSelectRarity);
        Array.ForEach(raritySelectButtons, UpdateRaritySelectButton);
    }

    public void ResetPanel()
    {
        _selected.Clear();
        Changed();
    }

    void UpdateSelectGearItem(GearItem gear)
    {
        if (!_selected.Remove(gear.sn))
        {
            if (_isFull?.Invoke() == true)
            {
                UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_GlovesUpgrade_MaxLv_Title"), StringTable.Instance.GetItem("Popup_GlovesUpgrade_MaxLv_Desc"));
                return;
            }

            _selected.Add(gear.sn);
        }

        Changed();
        Sounds.Play(_selected.Contains(gear.sn) ? _strUpSound : _strDownSound);
    }

    /// <summary>All of a grade: what is rare in other ways comes last. If all were chosen, none of them is any more.</summary>
    void OnToggleSelectRarity(UIGearRaritySelectButton button)
    {
        var all = gearList.FindAll(gear => gear.Rarity == (int)button.rarity);
        if (all.Count == 0)
            "FeedbackToast_UnSelectGrade".ShowToast();
        else if (button.GetToggle())
            _selected.ExceptWith(all.Select(gear => gear.sn));
        else if (_isFull?.Invoke() == true)
            UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_GlovesUpgrade_MaxLv_Title"), StringTable.Instance.GetItem("Popup_GlovesUpgrade_MaxLv_Desc"));
        else
            SelectAllRarity(all);
        Changed();
    }

    void SelectAllRarity(List<GearItem> all)
    {
        foreach (var gear in all.OrderBy(gear => gear.premiumGear).TakeWhile(_ => _isFull?.Invoke() != true))
        {
            _selected.Add(gear.sn);
            NotificationManager.Equipments.Reset(gear);
        }
    }

    void Changed()
    {
        _grid.Refresh();
        Array.ForEach(raritySelectButtons, UpdateRaritySelectButton);
        _onChange?.Invoke();
    }

    /// <summary>A grade is on while every piece of it is chosen.</summary>
    void UpdateRaritySelectButton(UIGearRaritySelectButton button)
    {
        var all = gearList.FindAll(gear => gear.Rarity == (int)button.rarity);
        button.SetToggle(all.Count > 0 && all.TrueForAll(gear => _selected.Contains(gear.sn)), all.Count);
    }
}

/// <summary>Chooses all gear of a grade, or none of it.</summary>
public sealed class UIGearRaritySelectButton : SceneComponent
{
    Action<UIGearRaritySelectButton>? _onClick;

    public Rarity rarity;
    public UILabel _name = null!;
    public UILabelHelper _count = null!;

    /// <summary>Seen while all of it is chosen.</summary>
    public SceneObject toggle = null!;

    public void Bind(Action<UIGearRaritySelectButton> onClick) => _onClick = onClick;

    /// <param name="count">Of such pieces in the list.</param>
    public void SetToggle(bool value, int count)
    {
        toggle.active = value;
        _name.text = GearTexts.Grade((int)rarity);
        _count.DoRefresh([count]);
    }

    public bool GetToggle() => toggle.active;

    public void OnClickToggle() => _onClick?.Invoke(this);
}
