using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Multiplies what a critical hit adds. Gear can bring a factor of its own.</summary>
public sealed class CriticalDmgUpMultipleBuff(BuffArgs args) : BaseBuff(args)
{
    public float GetCriticalRateValue() =>
        0.001f * (_target.Option(GearOptionType.TARGET_BUFF_CHANGE_VALUE, BuffId) is > 0 and var ofGear
            ? ofGear : GetAbilityValue(BUFFSUB_INCREASE_CRIT_DMG_MULTIPL_VALUE));

    /// <summary>The punch that is meant; 4 for all.</summary>
    public int GetAttackType() => GetInt(BUFFSUB_ATTACK_TYPE);
}
