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
        (_leftSide, _rightSide, _leftName, _rightName) = (leftSide, rightSide, leftCharacterName, rightCharacterName);
        SetSpeedValue(_hookLeft, SpeedOf(leftSide, rightSide, StatType.SPEED_HOOK, StatType.SPEED_DOWN_HOOK));
        SetSpeedValue(_hookRight, SpeedOf(rightSide, leftSide, StatType.SPEED_HOOK, StatType.SPEED_DOWN_HOOK));
        SetSpeedValue(_uppercutLeft, SpeedOf(leftSide, rightSide, StatType.SPEED_UPPERCUT, StatType.SPEED_DOWN_UPPERCUT));
        SetSpeedValue(_uppercutRight, SpeedOf(rightSide, leftSide, StatType.SPEED_UPPERCUT, StatType.SPEED_DOWN_UPPERCUT));
    }

    /// <summary>All that both can do, stat by stat.</summary>
    public void OnClickShowDetail() => UICompareStatsPopup.Show(_leftSide?.statSystem, _rightSide?.statSystem, _leftSide?.CharId ?? 0, _rightSide?.CharId ?? 0, _leftName, _rightName);

    /// <summary>What one boxer's speed is worth against the other, cut to one digit.</summary>
    static float SpeedOf(Character? own, Character? other, StatType speed, StatType slowing)
    {
        var value = ValueOf(ConstantsType.ExpressCalculationHD_Speed) * (UIStatsPopup.GetStatOf(own, speed) - UIStatsPopup.GetStatOf(other, slowing)) + 1;
        return MathF.Floor(Math.Clamp(value, ValueOf(ConstantsType.AttackAniSpeed_Min), ValueOf(ConstantsType.AttackAniSpeed_Max)) * 10) / 10;
    }

    static void SetSpeedValue(UILabel label, float value) => label.SetTextWithId(
        value <= ValueOf(ConstantsType.ColorStringAttackSpeedLow) ? $"{Color}Low" : value >= ValueOf(ConstantsType.ColorStringAttackSpeedHigh) ? $"{Color}High" : $"{Color}Middle", value);

    static float ValueOf(ConstantsType constant) => (float)ConstantTable.Instance[constant];
}
