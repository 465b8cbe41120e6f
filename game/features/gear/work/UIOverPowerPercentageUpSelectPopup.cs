/*
 * Lists the possible results for a gear type and gives the chosen one back through a callback.
 * OnCreate reads the intent and builds the list, a click changes only the selection held here, and
 * Refresh redraws from it. The caller hears of the choice when the change button is pressed, and
 * null then means that it is left to luck.
 */
namespace Game.Features.Gear.Work;

/// <summary>The results that luck may bring, with their chances. One of them can be made likelier.</summary>
public sealed class UIOverPowerPercentageUpSelectPopup : UIPopupActivity
{
    public const string PERCENTAGE_UP_GEAR_SELECT_POPUP = "OverPowerPercentageUpSelectPopup";

    /// <summary>What the piece is for says what may come of it.</summary>
    public static readonly IntentKey<MainOptionType> PERCENTAGE_UP_GEAR_TYPE = new();
    public static readonly IntentKey<GearItemData> PERCENTAGE_UP_GEAR_ITEM_DATA = new();
    public static readonly IntentKey<Action<GearItemData?>> PERCENTAGE_UP_GEAR_SELECT_CALLBACK = new();

    /// <summary>
    /// The choice at opening is kept to tell whether anything has changed.
    /// </summary>
    GearItemData? _opening, _selectedGearItemData;
    List<GearRandomOverPowerGroupData> _gearItemDataList = [];
    Action<GearItemData?>? _onSelectedGear;

    public UIRecyclingScrollView _gearScrollView = null!;
    public UILabel _name = null!;
    public UILabelHelper _chance = null!;
    public UIGearUnlockedOption _gearUnlockOption = null!;
    public UICustomButton _changeButton = null!;

    public override void OnCreate(Intent it)
    {
        _selectedGearItemData = _opening = it.Get(PERCENTAGE_UP_GEAR_ITEM_DATA);
        _onSelectedGear = it.Get(PERCENTAGE_UP_GEAR_SELECT_CALLBACK);
        _gearItemDataList = GearRandomOverPowerTable.Instance.GetResultGearIDByRandomOverPowerGroupID(GetMainOptionTypeToInt(it.Get(PERCENTAGE_UP_GEAR_TYPE))) ?? [];

        SetOverPowerGearList();
        Refresh();
    }

    /// <summary>The last entry leaves it to luck.</summary>
    void SetOverPowerGearList() => _gearScrollView.Initialization(_gearItemDataList.Count + 1, OnScrolling);

    void OnScrolling(UIRecyclingListItem entry, int index)
    {
        if (entry.GetComponent<UIOverPowerPercentageUpGearListItem>() is not { } item)
            return;

        // With 3 results, index 3 lies past the end and asks for id 0. Whenever the table gives no
        // row, the entry becomes "None".
        if (GearItemTable.Instance.Get(_gearItemDataList.ElementAtOrDefault(index)?.ResultGearID ?? 0) is { } row)
            item.InitDictionary(row, OnClickGearItem);
        else
            item.SetNoneItem(OnClickGearItem);
        // Without a selection both sides are null for "None", so that entry is marked.
        item.SetSelectUI(item.CurrentGearData == _selectedGearItemData);
    }

    /// <summary>
    /// Group ids run one ahead of the enum: type 2 asks for group 3.
    /// </summary>
    static int GetMainOptionTypeToInt(MainOptionType type) => (int)type + 1;

    void OnClickGearItem(UIOverPowerPercentageUpGearListItem item)
    {
        _selectedGearItemData = item.CurrentGearData;
        Refresh();
    }

    public void OnClickChangeButton()
    {
        _onSelectedGear?.Invoke(_selectedGearItemData);
        OnCancel();
    }

    void Refresh()
    {
        _gearScrollView.RefreshAll();
        _name.SetTextWithId(_selectedGearItemData?.nameID ?? "Popup_RateUp_None");
        // With nothing selected no row matches, so the first one serves for the chance lookup,
        // together with id 0.
        var chosen = _gearItemDataList.Find(row => row.ResultGearID == _selectedGearItemData?.itemID) ?? _gearItemDataList.FirstOrDefault();
        // Turned into a whole percentage: 0.256 shows as 26. An empty list shows 0.
        _chance.DoRefresh([chosen == null ? 0 : (int)Math.Round(100 * GearRandomOverPowerTable.Instance.GetChance(chosen, _selectedGearItemData?.itemID ?? 0))]);
        SetUnlockOption(_selectedGearItemData);
        // Going back to the choice at opening disables the button again.
        _changeButton.isEnabled = _selectedGearItemData != _opening;
    }

    /// <summary>What the result would gain at its levels.</summary>
    void SetUnlockOption(GearItemData? row)
    {
        _gearUnlockOption.sceneObject.active = row != null;
        if (row != null)
            _gearUnlockOption.Set(row, row.GetMaxLevel());
    }
}
