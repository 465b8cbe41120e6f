namespace Game.Fight.Special.Attacks;

/// <summary>What all copies of one result share: the stacks left to a buff that ignores pain.</summary>
public sealed class cIgnoreStack
{
    public int Stack;
}

/// <summary>
/// How one attack, clinch try or blow of a mega punch came out. It travels by value: whoever changes the damage or a flag
/// changes only his own copy. <see cref="IgnoreStack"/> alone is shared.
/// </summary>
public struct AttackResult
{
    readonly Character _hitter, _target;
    DamageData _damage;
    readonly AttackResultType _type;
    AttackFlag _attackFlag;
    readonly cIgnoreStack _ignoreStack;

    public AttackResult(Character hitter, Character target, AttackResultType t, float hp, float dp, float sp, AttackFlag flags, SkillAbilityType skill)
    {
        _hitter = hitter;
        _target = target;
        _attackFlag = flags;
        _damage = new(dp, hp, sp, skill);
        _ignoreStack = new();
        (hitterState, targetState) = (hitter.curState, target.curState);
        _type = AgainstCounterStance(t, targetState);

        if (!GameManager.IsPlayer(target))
            return;
        if (_type == AttackResultType.Miss)
            EventModeMissionManager.Instance.AddEvadeContinuous();
        else if (isAttackWithDamaged)
            EventModeMissionManager.Instance.ResetEvadeContinuous();
    }

    /// <summary>Their states when the attack was judged.</summary>
    public BoxerState hitterState { get; set; }
    public BoxerState targetState { get; set; }

    public readonly Character hitter => _hitter;
    public readonly Character target => _target;
    public readonly AttackResultType type => _type;
    public readonly AttackFlag Flag => _attackFlag;
    public readonly SkillAbilityType ActiveSkill => _damage.ability;
    public readonly cIgnoreStack IgnoreStack => _ignoreStack;

    public float damageDP { readonly get => _damage.dp; set => _damage = _damage with { dp = value }; }
    public float damageHP { readonly get => _damage.hp; set => _damage = _damage with { hp = value }; }
    public float damageSP { readonly get => _damage.sp; set => _damage = _damage with { sp = value }; }

    public readonly bool isCounterHit => Has(AttackFlag.Counter);
    public readonly bool isCritical => Has(AttackFlag.Critical);
    public readonly bool isSuperCombo => Has(AttackFlag.SuperCombo);
    public readonly bool isMegaPunchAttack => Has(AttackFlag.MegaPunch);

    public bool isDown
    {
        readonly get => Has(AttackFlag.Down);
        set => _attackFlag = value ? _attackFlag | AttackFlag.Down : _attackFlag & ~AttackFlag.Down;
    }

    public readonly bool isHitOrMegaPunch => _type is AttackResultType.Hit or AttackResultType.MegaPunch;

    /// <summary>Armour that took the hit never counts; whatever else was countered does.</summary>
    public readonly bool isAnyHitWithDamage =>
        isHitOrMegaPunch || _type is not (AttackResultType.SuperArmor or AttackResultType.MegaArmor) && isCounterHit && isAttackWithDamaged;

    public readonly bool isAttackWithDamaged => _damage.dp + _damage.hp + _damage.sp != 0;
    public readonly bool isBlock => _type is AttackResultType.Block or AttackResultType.PerfectBlock;
    public readonly bool isClinch => _type == AttackResultType.Clinch;
    public readonly bool isClinchMiss => Has(AttackFlag.Clinch) && isMiss;
    public readonly bool isDamaged => _type == AttackResultType.Damaged;
    public readonly bool isGuardBreak => _type == AttackResultType.BlockBreak;
    public readonly bool isMiss => _type == AttackResultType.Miss;

    public readonly bool IsAttackFail =>
        _type is AttackResultType.Block or AttackResultType.PerfectBlock or AttackResultType.BlockBreak or AttackResultType.SuperArmor;

    /// <summary>Multiplies all of the damage.</summary>
    public void Scale(float rate) => _damage = (_damage * rate) with { ability = _damage.ability };

    readonly bool Has(AttackFlag flag) => (_attackFlag & flag) != 0;

    static AttackResultType AgainstCounterStance(AttackResultType type, BoxerState target) => (type, target) switch
    {
        (AttackResultType.MegaPunch or AttackResultType.Hit, BoxerState.Counter) => AttackResultType.SuperArmor,
        (AttackResultType.Hit, BoxerState.CounterExceptMegapunch) => AttackResultType.SuperArmor,
        _ => type,
    };
}
