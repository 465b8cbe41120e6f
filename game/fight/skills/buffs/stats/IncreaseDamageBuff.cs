using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Stronger punches of one kind, or of all, perhaps only for the next few that land.</summary>
public sealed class IncreaseDamageBuff(BuffArgs args) : StatBuff(args)
{
    public override void OnChangeStack()
    {
        if (IsStackCountBuff && Stack > 1)
        {
            TakeBack();
            Apply();
        }

        // One that counts its punches gets a second helping and starts its time again.
        if (IsCountBuff)
        {
            Apply();
            RunningTime = 0;
        }
    }

    public override void OnAttackResult(AttackResult result)
    {
        if (Paused || !IsStarted)
            return;

        if (IsEndedByHit(result))
            OnExit();
        else if (IsCountBuff && !result.target.isSuperArmor)
            CountDown(IsUsedBy(result));
    }

    protected override void Enter()
    {
        TakeBack();
        Apply();
    }

    void Apply() => AddLevel(StatType.POWER_GROUP, GetInt(BUFFSUB_ATTACK_TYPE), GetInt(BUFFSUB_DMGUP_LEVEL) * Stack);

    bool IsUsedBy(AttackResult result) =>
        result.hitter == _target && !result.isMegaPunchAttack
        && (result.isHitOrMegaPunch || result.isCounterHit || result.type == AttackResultType.SuperArmor)
        && IsFor(GetInt(BUFFSUB_ATTACK_TYPE), _target.Punch());
}
