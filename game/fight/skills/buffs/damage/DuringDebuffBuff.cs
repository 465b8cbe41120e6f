using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Damage;

/// <summary>Special punches of one kind hurt the boxer less, and may not floor him after all.</summary>
public sealed class DuringDebuffBuff(BuffArgs args) : BaseBuff(args)
{
    public override void OnCalcAttackResult(ref AttackResult result)
    {
        if (result.target != _target || result.isMegaPunchAttack || result.hitter.attackAttribute is not { IsSkillAttack: true }
            || GetInt(BUFFSUB_ATTACK_TYPE) != (int)result.hitter.Punch())
            return;

        result.Scale(1 - Math.Max(0, GetAbilityValue(BUFFSUB_DAMAGE_VALUE) * 0.01f));
        if (result.isDown && _target.curDP > result.damageDP)
            result.isDown = false;
    }
}
