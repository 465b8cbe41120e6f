namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>Breath doesn't come back, and the opponent's gear may take some more.</summary>
public sealed class BlockStaminaRecoveryBuff(BuffArgs args) : BaseBuff(args)
{
    const float _staminaCorrection = 0.001f;

    /// <summary>What a boxer loses who was caught with an empty gauge.</summary>
    const float LeastCost = 0.01f;

    protected override void Enter()
    {
        if (_target.staminaSystem is not { } breath)
            return;

        breath.isEnabled = false;
        breath.ProcStaminaState(StaminaState.Consume, Extra() * _staminaCorrection, true);
        if (GameManager.IsEnemy(_target))
            EventModeMissionManager.Instance.UpdateProgress(eMissionType.WinningObstructStaminaRecover, 1);
    }

    protected override void Left()
    {
        if (_target.staminaSystem is not { } breath)
            return;

        breath.isEnabled = true;
        if (_target.curState is BoxerState.Attack or BoxerState.Evade)
            return;

        breath.ProcStaminaState(StaminaState.RecoveryReset, 0, false);
        if (breath.isGaugeEmpty)
            breath.StaminaConsume(LeastCost, true);
    }

    float Extra()
    {
        if (Opponent is not { isGroggyWarning: false } opponent || _target.isSuperArmor)
            return 0;

        GearOptionType? option = _target.curState switch
        {
            BoxerState.Block => GearOptionType.NPC_STAMINA_DOWN_ON_ENEMYGUARD,
            BoxerState.Evade => GearOptionType.NPC_STAMINA_DOWN_ON_ENEMYWEAVING,
            BoxerState.Attack when _target.CheckAttackState(AttackState.Begin) => GearOptionType.NPC_STAMINA_DOWN_ON_ENEMYATTACK,
            _ => null,
        };
        return option is { } type ? opponent.Gear()?.GetValue(opponent.CharId, type, (int)opponent.Punch()) ?? 0 : 0;
    }
}
