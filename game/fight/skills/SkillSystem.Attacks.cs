using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // SkillSystem.Attacks.cs: what punches set off
{
    /// <summary>What gear does when one kind of punch does something. The options go by jab, hook, uppercut.</summary>
    static class ByPunch
    {
        public static readonly GearOptionType[] InRage =
            [GearOptionType.APPLY_BUFF_ON_JAB_IN_RAGE, GearOptionType.APPLY_BUFF_ON_HOOK_IN_RAGE, GearOptionType.APPLY_BUFF_ON_UPPER_IN_RAGE];

        public static readonly GearOptionType[] CriticalCharge =
            [GearOptionType.APPLY_BUFF_ON_JAB_CRIITICAL, GearOptionType.APPLY_BUFF_ON_HOOK_CRIITICAL, GearOptionType.APPLY_BUFF_ON_UPPER_CRIITICAL];

        public static readonly GearOptionType[] Critical =
            [GearOptionType.JAB_CRIT_HIT_APPLY_BUFF, GearOptionType.HOOK_CRIT_HIT_APPLY_BUFF, GearOptionType.UPPER_CRIT_HIT_APPLY_BUFF];

        public static readonly GearOptionType[] Hit =
            [GearOptionType.APPLY_BUFF_ON_JAB, GearOptionType.APPLY_BUFF_ON_HOOK, GearOptionType.APPLY_BUFF_ON_UPPER];

        public static readonly GearOptionType[] SkillHit =
        [
            GearOptionType.JAB_ACTIVE_SKILL_HIT_APPLY_BUFF, GearOptionType.HOOK_ACTIVE_SKILL_HIT_APPLY_BUFF,
            GearOptionType.UPPER_ACTIVE_SKILL_HIT_APPLY_BUFF,
        ];

        public static readonly GearOptionType[] PlainHit =
            [GearOptionType.JAB_NORMAL_HIT_APPLY_BUFF, GearOptionType.HOOK_NORMAL_HIT_APPLY_BUFF, GearOptionType.UPPER_NORMAL_HIT_APPLY_BUFF];

        public static readonly GearOptionType[] Evaded =
            [GearOptionType.APPLY_BUFF_ON_JAB_EVEDE, GearOptionType.APPLY_BUFF_ON_HOOK_EVEDE, GearOptionType.APPLY_BUFF_ON_UPPER_EVEDE];

        public static readonly GearOptionType[] GuardedUnderDebuff =
            [GearOptionType.JAB_GUARD_SUCCESS_APPLY_BUFF, GearOptionType.HOOK_GUARD_SUCCESS_APPLY_BUFF, GearOptionType.UPPER_GUARD_SUCCESS_APPLY_BUFF];

        public static readonly GearOptionType[] EvadedUnderDebuff =
            [GearOptionType.JAB_EVADE_SUCCESS_APPLY_BUFF, GearOptionType.HOOK_EVADE_SUCCESS_APPLY_BUFF, GearOptionType.UPPER_EVADE_SUCCESS_APPLY_BUFF];

        public static readonly GearOptionType[] LongerBuffs =
            [GearOptionType.INCREASE_TIME_BUFF_ON_JAB, GearOptionType.INCREASE_TIME_BUFF_ON_HOOK, GearOptionType.INCREASE_TIME_BUFF_ON_UPPER];
    }

    static readonly SkillAbilityType[] GuardAbilities = [BLOCK_BREAK_JAB_RESIST, BLOCK_BREAK_HOOK_RESIST, BLOCK_BREAK_UPPERCUT_RESIST];

    static readonly ConstantsType[] LongerTimes =
        [ConstantsType.Increase_Time_Value_Jab, ConstantsType.Increase_Time_Value_Hook, ConstantsType.Increase_Time_Value_Uppercut];

    /// <summary>Lets the buffs change an attack before it hurts, one after the other.</summary>
    public void OnCalcAttackResult(ref AttackResult result)
    {
        foreach (var buff in buffList)
        {
            if (!buff.HasLeft)
                buff.OnCalcAttackResult(ref result);
        }
    }

    public override void OnAttackResult(AttackResult result)
    {
        React(result);
        lastUpdateTime = Clock.fixedTime + hpFullUpTimeHandler;
    }

    /// <summary>A result that changes nothing, so that the first real one costs no time.</summary>
    public override void OnFakeFunctionCall()
    {
        if (GameManager.GetOpponent(_target) is { } opponent)
            React(new(_target, opponent, AttackResultType.Invalid, 0, 0, 0, AttackFlag.Down, NONE));
    }

    void React(AttackResult result)
    {
        ProcAttackResultMegaPunch(result);
        ProcAttackResultBuffs(result);
        ProcVampireSkillOnAttackResult(result);
        ProcIncreaseTimeBuffOnAttackResult(result);
        ProcAttackResultBlockBreakResist(result);
        ExecuteBuffOnSkillHit(result);
        ExecuteBuffOnHit(result);
        ExecuteBuffOnCommandHit(result);
        ExecuteBuffOnEvade(result);
        ExecuteApplyDebuffRemove(result);
        ClearSkipBuffAbility();
    }

    void ProcAttackResultBuffs(AttackResult result)
    {
        foreach (var buff in buffList)
        {
            if (!buff.HasLeft)
                buff.OnAttackResult(result);
        }
    }

    void ProcAttackResultMegaPunch(AttackResult result)
    {
        if (MegaPunchHandler is { } running)
        {
            var isCounter = _target.isHitOnCounter && (_target.curState == BoxerState.Counter
                || _target.curState == BoxerState.CounterExceptMegapunch && !result.hitter.IsPlayingMegaPunch);
            if (result.hitter == _target && result.isHitOrMegaPunch || isCounter)
                ExcuteBuffOnMegaPunchHit();
            running.OnAttackResult(result);
        }
        else if (result.type == AttackResultType.SuperArmor && result.target == _target && !_target.isGroggy)
        {
            superArmorSkill.Start(false);
            superArmorSkill.ApplySuperArmorHit(() => superArmorSkill.End(false), null);
        }
    }

    /// <summary>A hit can bring the buff of a skill, and defence points from the opponent.</summary>
    void ProcVampireSkillOnAttackResult(AttackResult result)
    {
        if (result.hitter != _target || result.type is not (AttackResultType.Hit or AttackResultType.Damaged))
            return;

        if (!result.target.isDown)
            ExecuteBuff(GetBuffAppearRateUp(result));

        var drained = GameLogicFunc.CalcVampireDP(_target, result.target, result.damageDP);
        if (drained <= 0)
            return;

        _target.ProcRecovery(0, drained);
        ShowEffect(VAMPIRE_HOOK_DP);
    }

    /// <summary>A clean hit can make buffs last longer.</summary>
    void ProcIncreaseTimeBuffOnAttackResult(AttackResult result)
    {
        var punch = (int)_target.Punch() - 1;
        if (result.hitter != _target || result.type != AttackResultType.Hit || punch < 0)
            return;

        var rate = (float)ConstantTable.Instance[LongerTimes[punch]] * 0.01f;
        Lengthen(GearOptionType.INCREASE_TIME_DEBUFF, result.target, rate);
        Lengthen(GearOptionType.INCREASE_TIME_BUFF, _target, rate);
        Lengthen(ByPunch.LongerBuffs[punch], result.target, 0.01f);
    }

    void Lengthen(GearOptionType option, Character holder, float rate)
    {
        foreach (var (id, value) in _target.Options(option))
        {
            foreach (var buff in holder.GetActivatedBuffList())
            {
                if (buff.BuffId == id)
                    buff.AddDuration(value * rate);
            }
        }
    }

    /// <summary>Shows that a skill helped the guard to hold.</summary>
    void ProcAttackResultBlockBreakResist(AttackResult result)
    {
        if (result.target == _target && result.type == AttackResultType.Block && result.hitter.Punch() is not AttackType.Invalid and var type
            && GuardAbilities[(int)type - 1] is var ability && IsHaveSkillAbilityType(ability))
            ShowEffect(ability);
    }

    void ExecuteBuffOnSkillHit(AttackResult result)
    {
        if (result.hitter == _target && result.type != AttackResultType.MegaPunch && (result.isHitOrMegaPunch || result.isCounterHit)
            && _target.attackAttribute is { IsSkillAttack: true } && _target.curAttack != null)
            ExecuteBuff(GearOptionType.SKILL_HIT_APPLY_BUFF);
    }

    void ExecuteBuffOnHit(AttackResult result)
    {
        if (result.hitter != _target || result.type == AttackResultType.MegaPunch || !result.isAnyHitWithDamage || result.isDown
            || _target.curAttack == null)
            return;

        var type = _target.Punch();
        if (_target.isRage)
        {
            ExecuteBuff(GearOptionType.APPLY_BUFF_ON_ATTACK_IN_RAGE);
            ExecuteBuff(ByPunch.InRage, type);
        }

        if (result.isCritical)
        {
            ExecuteChargeBuff(GearOptionType.APPLY_BUFF_ON_CRIITICAL, type);
            if (type != AttackType.Invalid)
                ExecuteChargeBuff(ByPunch.CriticalCharge[(int)type - 1], type);
            ExecuteBuff(GearOptionType.APPLY_BUFF_ON_CRIITICAL);
            ExecuteBuff(ByPunch.Critical, type);
        }

        ExecuteBuff(ByPunch.Hit, type);
        if (type == AttackType.Jab)
            ExecuteChargeBuff(GearOptionType.APPLY_BUFF_ON_JAB_CHARGE, type);
    }

    void ExecuteBuffOnCommandHit(AttackResult result)
    {
        if (result.hitter != _target || result.isMiss || result.IsAttackFail || result.isMegaPunchAttack
            || _target.IsSuperComboSkillAttackPlaying || _target.curAttack == null || _target.attackAttribute is not { } attack)
            return;

        if (!attack.IsSkillAttack)
        {
            ExecuteBuff(ByPunch.PlainHit, attack.type);
            ExecuteBuff(GearOptionType.ALL_CTR_NORMAL_HIT_APPLY_BUFF);
        }
        else if (attack.skillData is { Skill_Type: SkillType.ACTIVE })
            ExecuteBuff(ByPunch.SkillHit, attack.type);
    }

    void ExecuteBuffOnEvade(AttackResult result)
    {
        if (!result.isMiss || result.isMegaPunchAttack || result.hitter.curAttack == null)
            return;

        if (result.target != _target)
            ExecuteBuff(GearOptionType.APPLY_BUFF_ON_ENEMY_EVADE);
        else if (result.hitter.Punch() is not AttackType.Invalid and var type)
        {
            ExecuteChargeBuff(GearOptionType.APPLY_BUFF_ON_EVADE_CHARGE, AttackType.Invalid);
            ExecuteBuff(GearOptionType.APPLY_BUFF_ON_EVADE);
            ExecuteBuff(ByPunch.Evaded, type);
        }
    }

    /// <summary>Guarding and dodging can help against debuffs.</summary>
    void ExecuteApplyDebuffRemove(AttackResult result)
    {
        if (result.target != _target || result.isMegaPunchAttack || result.isSuperCombo || result.hitter.curAttack == null
            || !buffList.Exists(buff => buff.buffItemData is { BuffType: BuffType.Debuff, Target_Weapons_Buff: true }))
            return;

        if (result.isBlock || result.type == AttackResultType.SuperArmor && result.targetState == BoxerState.Block)
            ExecuteBuff(ByPunch.GuardedUnderDebuff, result.hitter.Punch());
        else if (result.isMiss)
            ExecuteBuff(ByPunch.EvadedUnderDebuff, result.hitter.Punch());
    }

    void ExcuteBuffOnJustHit(AttackResult result)
    {
        if (result.target != _target && !result.isCritical && (result.isHitOrMegaPunch || result.isDamaged) && result.isAttackWithDamaged)
            ExecuteBuff(GearOptionType.APPLY_BUFF_ON_JUSTHIT_START);
    }

    void ExcuteBuffOnMegaPunchHit()
    {
        ExecuteBuff(GearOptionType.MEGAPUNCH_APPLY_BUFF);
        if (executingSkill != null)
            ExecuteTargetBuff(GearOptionType.APPLY_DUMMYBUFF_ON_TARGET_SKILL_HIT, executingSkill.Skill_ID);
    }

    /// <summary>Only with its damage it is known whether a mega punch was critical.</summary>
    void OnMegaPunchDamageResult(AttackResult result)
    {
        if (result.hitter != _target || result is not { isAnyHitWithDamage: true, isCritical: true })
            return;

        ExecuteBuff(GearOptionType.MEGA_CRIT_HIT_APPLY_BUFF);
        ExecuteBuff(GearOptionType.APPLY_BUFF_ON_MEGAPUNCH_CRITICAL);
    }

    /// <summary>The skill whose buff a hit brings. Each is tried by its own chance, and the likelier ones win more often.</summary>
    BaseSkillItem? GetBuffAppearRateUp(AttackResult result)
    {
        if (result.type == AttackResultType.Invalid)
            return null;

        var draw = Percent();
        List<(BaseSkillItem skill, float upTo)> candidates = [];
        var total = 0f;
        foreach (var (skill, row, ability) in _abilities.By(SkillTrigger.Chance))
        {
            if (!SkillExtension.CheckBuffSkillType(row.Skill_Type) && executingSkillData == null
                || result.hitter == _target && _target.curAttack != null && !SkillExtension.CheckSkillControlType(row.Control, _target.Punch())
                || !CheckSkillUseAbleMode(skill.Skill_ID))
                continue;

            var chance = GameLogicFunc.CalcInvokeChance(result.hitter, result.target, row, ability, GetBuffItemData(skill.Skill_ID));
            if (draw <= chance)
                candidates.Add((skill, total += chance));
        }

        if (candidates.Count == 0)
            return null;

        var pick = (float)MathExt.RoundTo(RandomSource.main.Range(0f, total), 2);
        return candidates.Find(candidate => candidate.upTo >= pick).skill ?? candidates[^1].skill;

        static float Percent() => (float)MathExt.RoundTo(RandomSource.main.Range(0f, 100f), 2);
    }

    void ExecuteBuff(GearOptionType[] options, AttackType type)
    {
        if (type != AttackType.Invalid)
            ExecuteBuff(options[(int)type - 1]);
    }
}
