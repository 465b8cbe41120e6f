namespace Game.Features.Gear.Potentials;

/// <summary>The potentials of a set over whatever screen shows one of them, each on a tab: whoever has come far enough opens it right there.</summary>
public sealed class UIPotentialPowerOptionPopup : UIPopupActivity
{
    const string POTENTIAL_POWER_OPTION_POPUP = "PotentialPowerOptionPopup";

    static readonly IntentKey<int> CURRNET_POTENTIAL_POWER_GROUP_ID = new(), CURRNET_OPTION_GROUP_ID = new();
    static readonly IntentKey<Action> ON_OPENED = new();

    GearPotentialPowerGroupData? _group;
    List<int> _totalOptionGroupIDs = [];
    Action? _onOpened;

    public UILabel _gearPotentialPowerGroupName = null!;
    public UIPotentialPowerOptionTabButton[] _tabButtonList = [];
    public UIPotentialPowerOptionView _option = null!;

    /// <param name="option">The potential that shows first.</param>
    /// <param name="onOpened">Called after one was opened.</param>
    public static void Show(int group, int option, Action? onOpened = null)
    {
        if (!UIPopupManager.instance.IsShowPopup(POTENTIAL_POWER_OPTION_POPUP))
            UIPopupUtil.ShowPopup(POTENTIAL_POWER_OPTION_POPUP, new() { { CURRNET_POTENTIAL_POWER_GROUP_ID, group }, { CURRNET_OPTION_GROUP_ID, option }, { ON_OPENED, onOpened } });
    }

    public override void OnCreate(Intent it)
    {
        (_group, _onOpened) = (GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(it.Get(CURRNET_POTENTIAL_POWER_GROUP_ID)), it.Get(ON_OPENED));
        _totalOptionGroupIDs = _group?.PotentialPowerOptionGroupList ?? [];
        _gearPotentialPowerGroupName.SetTextWithId(_group?.GearPotentialPowerGroupString ?? "");
        for (var i = 0; i < _tabButtonList.Length; i++)
            _tabButtonList[i].SetPotentialPowerOptionTabButton(_totalOptionGroupIDs.ElementAtOrDefault(i), RefreshPotentialPowerOptionInformation, isTabActivated: false);
        RefreshPotentialPowerOptionInformation(it.Get(CURRNET_OPTION_GROUP_ID));
    }

    void RefreshPotentialPowerOptionInformation(int optionGroupID)
    {
        foreach (var tab in _tabButtonList)
            tab.IsTabActivated = tab.OptionGroupID == optionGroupID;
        _option.Show(_group, optionGroupID, () =>
        {
            _onOpened?.Invoke();
            RefreshPotentialPowerOptionInformation(optionGroupID);
        });
    }
}
