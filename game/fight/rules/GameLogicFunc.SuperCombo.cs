using Gear = Rules.Gear.GearOptionType;

namespace Game.Fight.Rules;

/// <summary>What a super combo gives to its punches while they are thrown. Its values are in percent, but for the levels of power.</summary>
public static partial class GameLogicFunc
{
    static int SuperComboPower(Character hitter, AttackType punch) =>
        (int)SuperCombo(hitter, punch, 1, combo => combo.PowerStatType, (combo, level) => combo.GetSuperComboPowerStatValue(level));

    static float SuperComboDamage(Character hitter, AttackType punch)
    {
        var percent = SuperCombo(hitter, punch, 2, combo => combo.DamageIncreaseType, (combo, level) => combo.GetSuperComboDamageIncreaseValue(level));
        return GameManager.matchType is MatchType.BOSS_BATTLE or MatchType.CLANBOSS && hitter.IsSuperComboSkillAttackPlaying
            ? percent + Math.Max(0, hitter.SuperComboSystem!.GetSkillAbilityValue(SkillAbilityType.SUPER_COMBO_SKILL_BOSS_INCREASE_DAMAGED_PCT))
            : percent;
    }

    static float SuperComboCriticalRate(Character hitter, AttackType punch) => 0.01f * SuperCombo(
        hitter, punch, 3, combo => combo.CriticalRateType, (combo, level) => combo.GetSuperComboCriticalRateValue(level), bonusScale: 0.001f);

    static float SuperComboCriticalDamage(Character hitter, AttackType punch) => 0.01f * SuperCombo(
        hitter, punch, 4, combo => combo.CriticalDamageType, (combo, level) => combo.GetSuperComboCriticalDamageValue(level));

    static float SuperComboPiercing(Character hitter, AttackType punch) => SuperCombo(
        hitter, punch, 5, combo => combo.DefenseDecreaseType, (combo, level) => combo.GetSuperComboDefenseDecreaseValue(level), bonusScale: 0.00001f);

    /// <param name="key">Under which gear strengthens this value.</param>
    /// <param name="bonusScale">From what the gear stores to the unit of the value.</param>
    static float SuperCombo(
        Character hitter, AttackType punch, int key, Func<SuperComboSkillData, int> type, Func<SuperComboSkillData, int, float> read,
        float bonusScale = 0.001f)
    {
        if (!hitter.IsSuperComboSkillAttackPlaying || hitter.SuperComboSystem is not { CurrentEquippedSuperComboSkillData: { } combo } system
            || !IsFor(type(combo), punch))
            return 0;

        var value = read(combo, system.EquippedGearLevel) + Math.Max(0, hitter.Option(Gear.INCREASE_SUPERCOMBOSKILL_ABILITY_VALUE, key)) * bonusScale;
        return Math.Max(0, value);
    }
}
