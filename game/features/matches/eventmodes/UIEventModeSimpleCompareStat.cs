namespace Game.Features.Matches.Eventmodes;

/// <summary>How quick the hooks and uppercuts of two boxers are against each other, in multiples of the usual speed.</summary>
public sealed class UIEventModeSimpleCompareStat : SceneComponent
{
    const string Color = "Scene_EventModeWaitModeTypeB_Color_AttackSpeed";

    Character? _leftSide, _rightSide;
    string _leftName = "", _rightName = "";

    public UILabel _hookLeft = null!, _hookRight = null!, _uppercutLeft = null!, _uppercutRight = null!;

    public void Set(Character? leftSide, Character? rightSide, string leftCharacterName, string rightCharacterName)
    {
        _leftSide = leftSide;
        _rightSide = rightSide;
        _leftName = leftCharacterName;
        _rightName = rightCharacterName;
        SetSpeedValue(_hookLeft, OpponentCompare.SpeedOf(leftSide, rightSide, StatCategory.Hook));
        SetSpeedValue(_hookRight, OpponentCompare.SpeedOf(rightSide, leftSide, StatCategory.Hook));
        SetSpeedValue(_uppercutLeft, OpponentCompare.SpeedOf(leftSide, rightSide, StatCategory.Uppercut));
        SetSpeedValue(_uppercutRight, OpponentCompare.SpeedOf(rightSide, leftSide, StatCategory.Uppercut));
    }

    /// <summary>All that both can do, stat by stat.</summary>
    public void OnClickShowDetail() => UICompareStatsPopup.Show(_leftSide, _rightSide, _leftName, _rightName);

    static void SetSpeedValue(UILabel label, float? value) => label.SetTextWithId(
        value <= ValueOf(ConstantsType.ColorStringAttackSpeedLow) ? $"{Color}Low" : value >= ValueOf(ConstantsType.ColorStringAttackSpeedHigh) ? $"{Color}High" : $"{Color}Middle", value);

    static float ValueOf(ConstantsType constant) => (float)ConstantTable.Instance[constant];
}
