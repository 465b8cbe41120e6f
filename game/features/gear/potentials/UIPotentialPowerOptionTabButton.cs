namespace Game.Features.Gear.Potentials;

/// <summary>The tab of one potential, named by the grade that it needs.</summary>
public sealed class UIPotentialPowerOptionTabButton : SceneComponent
{
    const string POPUP_POTENTIAL_POWER_OPTION_TAP_BUTTON_GRADE = "Popup_PotentialPowerOption_TapButton_Grade{0}";

    int _currentOptionGroupID;
    Action<int>? _onClickTabAction;

    public UITabButton _tabButton = null!;

    /// <summary>0 for a tab that nothing needs.</summary>
    public int OptionGroupID => _currentOptionGroupID;

    [Runtime]
    public bool IsTabActivated
    {
        get => _tabButton.isChecked;
        set => _tabButton.isChecked = value;
    }

    public void SetPotentialPowerOptionTabButton(int optionGroupID, Action<int> onClickTabAction, bool isTabActivated)
    {
        (_currentOptionGroupID, _onClickTabAction) = (optionGroupID, onClickTabAction);
        sceneObject.active = optionGroupID > 0;
        IsTabActivated = isTabActivated;
        var grade = PotentialPowerOptionGroupTable.Instance.GetPotentialPowerUnlockGrade(optionGroupID);
        if (optionGroupID > 0)
            _tabButton.SetButtonText(StringTable.Instance.GetItem(string.Format(CultureInfo.InvariantCulture, POPUP_POTENTIAL_POWER_OPTION_TAP_BUTTON_GRADE, grade)));
        _tabButton.onTrigger = _ => OnClickTabButton();
    }

    void OnClickTabButton() => _onClickTabAction?.Invoke(OptionGroupID);
}
