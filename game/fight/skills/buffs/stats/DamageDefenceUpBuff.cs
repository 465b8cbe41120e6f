using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Stronger punches and a harder body, until the opponent blocks often enough.</summary>
public sealed class DamageDefenceUpBuff(BuffArgs args) : StatBuff(args)
{
    public override void OnChangeStack()
    {
        TakeBack();
        AddLevel(StatType.POWER_GROUP, GetInt(BUFFSUB_ATTACK_TYPE), GetInt(BUFFSUB_DMGUP_LEVEL) * Stack);
        AddLevel(StatType.RESIST_GROUP, GetInt(BUFFSUB_RESIST_TYPE), GetInt(BUFFSUB_DEFUP_LEVEL) * Stack);
    }

    public override void OnAttackResult(AttackResult result)
    {
        if (Paused || !IsStarted || !result.isBlock || result.hitter != _target || _target.Punch() == AttackType.Invalid)
            return;

        if (IsStackCountBuff && Stack > 1)
            Stack--;
        else
            OnExit();
    }

    protected override void Enter() => OnChangeStack();
}
