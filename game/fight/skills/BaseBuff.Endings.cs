using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public partial class BaseBuff                        // BaseBuff.Endings.cs: what ends it before its time is over
{
    /// <summary>The moments of a match at which the boxer loses a buff.</summary>
    [Flags]
    public enum RemoveFlag
    {
        None = 0, OnRoundEnd = 1, OnDown = 2, OnRecoveryDown = 4,
    }

    // What the table may ask for beside a punch by its number: whose critical hits end a buff.
    const int AnyPunch = 4;
    const int MegaPunchOnly = 5;
    const int AnyPunchOrMegaPunch = 6;

    readonly RemoveFlag _removeFlags;

    public virtual RemoveFlag removeFlags => _removeFlags;

    public bool CheckRemoveFlag(RemoveFlag flags) => (removeFlags & flags) != 0;

    /// <summary>Every attack of the match, once its damage is done.</summary>
    public virtual void OnAttackResult(AttackResult result)
    {
        if (Paused || !IsStarted)
            return;

        if (IsEndedByHit(result))
            OnExit();
        else if (IsCountBuff && !result.target.isSuperArmor && !result.isMegaPunchAttack)
            CountDown(result.hitter == _target && result.type is AttackResultType.Hit or AttackResultType.Damaged);
    }

    protected bool IsEndedByHit(AttackResult result) =>
        HasAbility(BUFFSUB_BUFF_END_ON_HIT) && result.target == _target
        && result.type is AttackResultType.Hit or AttackResultType.Damaged or AttackResultType.MegaPunch;

    /// <summary>Takes a use off, if there was one. Without any left the buff ends.</summary>
    protected void CountDown(bool isUsed)
    {
        if (isUsed)
            RemainCount--;
        if (RemainCount < 1)
            OnExit();
    }

    /// <summary>Ends with the mega punch of its boxer; a debuff with the one thrown at him.</summary>
    protected void OnMegapunchEnd(eInGameEvent.OnMegaPunchCompletlyEnd e)
    {
        var concerned = _buffItemData.BuffType == BuffType.Buff ? e.Boxer : e.Opponent;
        if (concerned == null || concerned == _target)
            OnExit();
    }

    void ListenForEndings()
    {
        if (HasAbility(BUFFSUB_MEGAPUNCH_CAST_DURATION))
            Listen<eInGameEvent.OnMegaPunchCompletlyEnd>(OnMegapunchEnd);
        if (HasAbility(BUFFSUB_CRITICALHIT_ATTACKED_DURATION))
            Listen<eInGameEvent.OnAttackResult>(OnCriticalHit);
    }

    void OnCriticalHit(eInGameEvent.OnAttackResult e)
    {
        if (e.Result.hitter == _target && e.Result.isAttackWithDamaged && IsCriticalEnd(e.Result, GetInt(BUFFSUB_CRITICALHIT_ATTACKED_DURATION)))
            OnExit();
    }

    bool IsCriticalEnd(AttackResult result, int code) => result.isMegaPunchAttack
        ? _target.skillSystem!.IsMegaPunchCriticalHit && code is MegaPunchOnly or AnyPunchOrMegaPunch
        : result.isCritical && _target.curAttack is { } attack && (code is AnyPunch or AnyPunchOrMegaPunch || code == (int)attack.type);

    RemoveFlag CalcRemoveFlags()
    {
        if (_isRageOnBuff || !IsChargeBuff && HasAbility(BUFFSUB_IGNORE_END))
            return WithOptions(RemoveFlag.None);

        return WithOptions(!IsChargeBuff && HasAbility(BUFFSUB_IGNORE_ROUND) ? RemoveFlag.OnRoundEnd : RemoveFlag.OnRoundEnd | RemoveFlag.OnDown);
    }

    /// <summary>The gear of whoever cast the buff has the last word.</summary>
    RemoveFlag WithOptions(RemoveFlag flags)
    {
        if ((_buffItemData.BuffType == BuffType.Buff ? _target : Opponent) is not { } source)
            return flags;

        if (source.IsGearOptionBuff(GearOptionType.BUFF_ABILITY_IGNORE_END, BuffId))
            flags = RemoveFlag.None;
        if (source.IsGearOptionBuff(GearOptionType.BUFF_ABILITY_IGNORE_END_ONNYDOWN, BuffId))
            flags &= ~RemoveFlag.OnDown;
        if (source.IsGearOptionBuff(GearOptionType.BUFF_ABILITY_OFF_DOWNRECOVERY, BuffId))
            flags |= RemoveFlag.OnRecoveryDown;
        return flags;
    }
}
