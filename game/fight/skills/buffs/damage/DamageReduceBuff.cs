using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Damage;

/// <summary>Leaves only a part of what the boxer's punches do.</summary>
public sealed class DamageReduceBuff(BuffArgs args) : BaseBuff(args)
{
    public override void OnCalcAttackResult(ref AttackResult result)
    {
        if (result.hitter == _target && !result.isMegaPunchAttack && result.isAnyHitWithDamage
            && IsFor(GetInt(BUFFSUB_GET_DMG_DOWN_TYPE), _target.Punch()))
            result.Scale(Math.Max(0, GetInt(BUFFSUB_GET_DMG_DOWN_VALUE) * 0.01f));
    }
}
