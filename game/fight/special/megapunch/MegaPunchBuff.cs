namespace Game.Fight.Special.MegaPunch;

/// <summary>
/// A mega punch without a blow: armour with a shield for some seconds of the round, while the boxer fights on. What the shield has
/// taken can come back to the opponent at the end.
/// </summary>
public sealed class MegaPunchBuff(Character boxer) : MegaPunchHandler(boxer)
{
    float? leftTime, leftShield;
    float _tatalDamagedPoint, _shieldValue;

    public override bool dontRestoreBackground => IsSequenceRunning;
    public override bool blockCommands => false;
    public override bool isSuccess { get => false; set { } }
    public override bool isAttacking { get => false; set { } }
    public override bool isSuperArmor => leftTime > 0 && leftShield > 0;
    public override float superArmorTime => target.GetPassiveSkillExecuteAbility(SkillAbilityType.MEGAPUNCH_TIME_BUFF);
    public override float superArmorLeftTime => leftTime ?? 0;
    public override float shieldLeftValue => leftShield ?? 0;

    public override float shieldValue
    {
        get
        {
            if (_shieldValue <= 0)
                _shieldValue = target.GetPassiveSkillExecuteAbility(SkillAbilityType.MEGAPUNCH_SHIELD_SUPERARMOR);
            return _shieldValue;
        }
    }

    public override void Start()
    {
        (_shieldValue, _tatalDamagedPoint) = (0, 0);
        leftTime = superArmorTime;
        leftShield = shieldValue * target.CalcVIPAbilityValue(VIPOptionSystem.abilityType.megaPunch);
        leftShield += leftShield * Math.Max(0, target.Option(GearOptionType.MEGAPUNCH_DAMAGE_PCT)) / 100;
        _shieldValue = shieldLeftValue;                // Or its bar would stay full until blows have used up what gear adds.
        base.Start();
        target.superArmorSkill?.Start(true);
        InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnShieldUpdate>(OnUpdateShield);
        BoxerRecords.Add(NewReplayEventType.MegaPunchBuffStart, target, superArmorTime, shieldValue, shieldLeftValue);
    }

    public override void Update()
    {
        base.Update();
        if (leftTime == null || leftShield == null || !GameManager.rounding)
            return;
        leftTime = Math.Max(0, leftTime.Value - GameTime.deltaRoundTime);
        if (!isSuperArmor)
            End();
    }

    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);
        if (result.target != target)
            GrowByOwnHit(result);
        else if (result.type == AttackResultType.SuperArmor && target.superArmorSkill is { } armor)
        {
            armor.ApplySuperArmorHit(null, null);
            _tatalDamagedPoint += result.damageSP;
            Take(result.damageSP);
        }
        else if (result.type == AttackResultType.MegaPunch)
            Stop();
    }

    /// <summary>The steps may be over long before time and shield are; then it only tells so and goes on.</summary>
    public override void End()
    {
        if (!isPlaying)
            return;
        if (opponent is { isGroggy: false })
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnForceResetFreeze());
        if (isSuperArmor)
        {
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnMegaPunchCompletlyEnd(target, opponent));
            return;
        }

        base.End();
        Disarm();
        CheckReflectDamage();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnBuffMegaPunchEnd(target));
        _tatalDamagedPoint = 0;
    }

    public override void Stop()
    {
        base.Stop();
        Disarm();
    }

    protected override void ProcRestoreBackground()
    {
        RestoreBackground(force: false);
        Next();
    }

    protected override void ProcApplyResult() => target.gameResultAttribute.megaPunchSuccessfulCount++;

    protected override void OnSeqFinished(Timeline? sequence)
    {
        base.OnSeqFinished(sequence);
        target.IdleSafely();
    }

    void Disarm()
    {
        InGameEventBusManager.Instance.RemoveEventSubscribe<eInGameEvent.OnShieldUpdate>(OnUpdateShield);
        leftTime = null;
        target.superArmorSkill?.End(true);
        BoxerRecords.Add(NewReplayEventType.MegaPunchBuffEnd, target);
    }

    /// <summary>Both boxers may stand in armour at once.</summary>
    void OnUpdateShield(eInGameEvent.OnShieldUpdate e)
    {
        if (e.Boxer == target && e.Damage > 0)
            Take(e.Damage);
    }

    void Take(float amount)
    {
        leftShield = Math.Max(0, shieldLeftValue - amount);
        if (leftShield <= 0)
            End();
        RecordShield();
    }

    void GrowByOwnHit(in AttackResult result)
    {
        if (!IsHitter(result) || result.type is not (AttackResultType.Hit or AttackResultType.Damaged) || target.curAttack is not { } attack)
            return;
        var more = target.OptionFor(GearOptionType.BUFF_MEGAPUNCH_SHIELD_UP_IN_ATTACK, attack.type);
        leftShield += more;
        _shieldValue += more;
        RecordShield();
    }

    /// <summary>Never knocks the opponent down by itself. His own shields take their part of it.</summary>
    void CheckReflectDamage()
    {
        var share = target.Option(GearOptionType.REFLECT_DAMAGE_ON_BUFF_MEGAPUNCH_END) * 0.01f;
        if (_tatalDamagedPoint <= 0 || share <= 0 || opponent is not { } other)
            return;
        var damage = Math.Min(share * _tatalDamagedPoint, other.curDP - 1);
        if (other.curShield > 0)
            foreach (var shield in other.Buffs<CreateShieldBuff>(SkillAbilityType.BUFF_CREATE_SHIELD))
                shield.OnCalcReduceShield(ref damage);
        if (damage <= 0)
            return;
        other.ProcDamage(0, damage);
        target.gameResultAttribute.AddExtraDamage(damage);
        BoxerHud.ShowDamage(other, (int)damage, AttackFlag.Skill, SkillAbilityType.REFLECT_DAMAGE);
    }

    void RecordShield() => BoxerRecords.Add(NewReplayEventType.MegaPunchBuffUpdateSP, target, shieldLeftValue, shieldValue);
}
