namespace Game.Features.Gear.Work;

/// <summary>The results that luck may bring, with their chances. One of them can be made likelier.</summary>
public sealed class UIOverPowerPercentageUpSelectPopup : UIPopupActivity
{
    public const string PERCENTAGE_UP_GEAR_SELECT_POPUP = "OverPowerPercentageUpSelectPopup";

    public static readonly IntentKey<int> PERCENTAGE_UP_GEAR_GROUP = new();
    public static readonly IntentKey<GearItemData> PERCENTAGE_UP_GEAR_ITEM_DATA = new();
    public static readonly IntentKey<Action<GearItemData?>> PERCENTAGE_UP_GEAR_SELECT_CALLBACK = new();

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
        _gearItemDataList = GearRandomOverPowerTable.Instance.GetResultGearIDByRandomOverPowerGroupID(it.Get(PERCENTAGE_UP_GEAR_GROUP)) ?? [];
        _gearScrollView.Initialization(_gearItemDataList.Count, (entry, index) =>
        {
            if (entry.GetComponent<UIGearListItem>() is not { } tile || GearItemTable.Instance.Get(_gearItemDataList[index].ResultGearID) is not { } row)
                return;

            tile.Init(row, 0);
            tile.SetSelectMark(row == _selectedGearItemData);
            tile.onClick = _ => OnClickGearItem(row);
        });
        Refresh();
    }

    /// <summary>A second click leaves it to luck again.</summary>
    void OnClickGearItem(GearItemData row)
    {
        _selectedGearItemData = row == _selectedGearItemData ? null : row;
        Refresh();
    }

    public void OnClickChangeButton()
    {
        _onSelectedGear?.Invoke(_selectedGearItemData);
        OnCancel();
    }

    public override void OnClose()
    {
    }

    void Refresh()
    {
        _gearScrollView.RefreshAll();
        _name.SetTextWithId(_selectedGearItemData?.nameID ?? "Popup_RateUp_None");
        var chosen = _gearItemDataList.Find(row => row.ResultGearID == _selectedGearItemData?.itemID) ?? _gearItemDataList.FirstOrDefault();
        _chance.DoRefresh([chosen == null ? 0 : (int)Math.Round(100 * GearRandomOverPowerTable.Instance.GetChance(chosen, _selectedGearItemData?.itemID ?? 0))]);
        SetUnlockOption(_selectedGearItemData);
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
