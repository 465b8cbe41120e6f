using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>A guard that breaks less or more easily, under one punch or, without one named, under all.</summary>
public sealed class GuardBreakResistBuff(BuffArgs args) : BaseBuff(args)
{
    public float Value => HasAbility(BUFFSUB_GUARDBRAKE_RESIST_UP)
        ? GetAbilityValue(BUFFSUB_GUARDBRAKE_RESIST_UP)
        : -GetAbilityValue(BUFFSUB_GUARDBRAKE_RESIST_DOWN);

    public float GetResistValue(AttackType type) => GetInt(BUFFSUB_ATTACK_TYPE) is var meant && (meant == 0 || meant == (int)type) ? Value : 0;
}
