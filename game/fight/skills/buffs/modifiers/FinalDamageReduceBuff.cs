using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Takes a part off all damage at the very end, more with each stack.</summary>
public sealed class FinalDamageReduceBuff(BuffArgs args) : BaseBuff(args)
{
    public float GetTotalReduceValue(AttackType type) =>
        IsFor(GetInt(BUFFSUB_ATTACK_TYPE), type) ? GetAbilityValue(BUFFSUB_FINAL_DMG_REDUCE_VALUE) * Stack : 0;
}
