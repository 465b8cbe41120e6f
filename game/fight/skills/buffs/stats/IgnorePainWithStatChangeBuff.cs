using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Punches don't stop the boxer any more, at the price of a stat.</summary>
public sealed class IgnorePainWithStatChangeBuff(BuffArgs args) : StatBuff(args)
{
    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);
        if (result.target == _target && result.isDamaged)
            _target.superArmorSkill?.ApplySuperArmorHit(null, null);
    }

    protected override void Enter()
    {
        AddLevel((StatType)GetInt(BUFFSUB_STAT_UP_TYPE), Math.Max(0, GetInt(BUFFSUB_STAT_UP_LEVEL)));
        AddLevel((StatType)GetInt(BUFFSUB_STAT_DOWN_TYPE), -Math.Max(0, GetInt(BUFFSUB_STAT_DOWN_LEVEL)));
    }
}
