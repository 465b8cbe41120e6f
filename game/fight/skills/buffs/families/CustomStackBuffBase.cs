using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Families;

/// <summary>Gains stacks by itself: from punches of its kind that land, or from another buff that begins.</summary>
public abstract class CustomStackBuffBase(BuffArgs args) : BaseBuff(args)
{
    public override bool IsCustomStackBuff => true;

    /// <summary>Without a time of its own it stays.</summary>
    public override float Duration
    {
        get => base.Duration is not 0 and var time ? time : Forever;
        set => base.Duration = value;
    }

    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);
        if (!HasLeft && HasAbility(BUFFSUB_STACK_CONDITION_DIRECTION_CTR_HIT_SUCCESS) && CheckDirectionCtrHit(result))
            AddStack();
    }

    protected override void Enter()
    {
        if (HasAbility(BUFFSUB_STACK_CONDITION_TARGET_BUFF_ON_SUCCESS))
            Listen<eInGameEvent.OnBuffChange>(OnEventTargetBuffCreate);
    }

    /// <summary>What ended it may not start the next one.</summary>
    protected override void Leaving() => _target.skillSystem?.AddSkipBuffAbility(MainAbilityType);

    void OnEventTargetBuffCreate(eInGameEvent.OnBuffChange e)
    {
        if (CheckTargetBuffCreate(e.Boxer, e.Buff, e.IsAdded))
            AddStack();
    }

    bool CheckTargetBuffCreate(Character boxer, BuffItemData row, bool isAddBuff) =>
        isAddBuff && boxer == _target && row.BuffID == GetInt(BUFFSUB_STACK_CONDITION_TARGET_BUFF_ON_SUCCESS);

    bool CheckDirectionCtrHit(AttackResult result) =>
        result.hitter == _target && !result.isMiss && !result.IsAttackFail && _target.curAttack is { } attack
        && (SideType)GetInt(BUFFSUB_DIRECTION) is var side && (side == AnySide || side == _target.curSide)
        && (int)attack.type == GetInt(BUFFSUB_ATTACK_TYPE);

    void AddStack()
    {
        if (CheckStackMax())
            OnExit();
    }

    /// <summary>One more stack. True when there is no room for it and the buff has to go.</summary>
    bool CheckStackMax()
    {
        if (IsStackCountMaxOver())
            return true;

        Stack++;
        SetMaxStack(Stack == GetInt(BUFFSUB_STACKCOUNT));
        BuffRecords.AddStack(this);
        return false;
    }
}
