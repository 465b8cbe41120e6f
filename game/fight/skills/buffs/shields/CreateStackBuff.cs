using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Shields;

/// <summary>Collects stacks from critical hits and from getting up again. The next mega punch spends them.</summary>
public sealed class CreateStackBuff(BuffArgs args) : BaseBuff(args)
{
    public int CREATESTACK_COUNT { get; private set; }

    /// <summary>Adds what an ability of the four that make stacks brings, if this buff has it.</summary>
    public void AddCreateStack(SkillAbilityType type)
    {
        if (type is < BUFFSUB_JAB_CRIT_HIT_CREATE_STACK or > BUFFSUB_DOWN_RECOVER_CREATE_STACK || !HasAbility(type))
            return;

        var count = CREATESTACK_COUNT + GetInt(type);
        SetCount(GetInt(BUFFSUB_STACK_MAX_HOLDING_VALUE) is > 0 and var most ? Math.Min(count, most) : count);
    }

    public void ResetCreateStack() => SetCount(GetInt(BUFFSUB_STACK_START_VALUE));

    public override void OnCalcAttackResult(ref AttackResult result)
    {
        if (result.hitter == _target && result is { isAnyHitWithDamage: true, isMegaPunchAttack: false, isCritical: true }
            && _target.Punch() is not AttackType.Invalid and var type)
            AddCreateStack(BUFFSUB_JAB_CRIT_HIT_CREATE_STACK - 1 + (int)type);
    }

    protected override void Enter() => ResetCreateStack();

    protected override void Left() => Tell(-1);

    void SetCount(int count)
    {
        CREATESTACK_COUNT = count;
        RemainCount = count;
        Tell(count);
    }

    void Tell(int count) => InGameEventBusManager.Instance.FireEvent(new eInGameEvent.ChangeCreateStackCount(_target, count));
}
