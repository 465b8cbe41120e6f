namespace Game.Features.Training.Stages;

/// <summary>The simple mind of a partner: it only answers what he does next.</summary>
public sealed class InGameTutorialAI
{
    /// <summary>Guards last a multiple of this, below the partner's limit.</summary>
    const float devineGuardTime = 0.5f;

    readonly RandomAttack randomAttack = new();
    readonly AiEvadeChance evadeChances = new();
    Character _target = null!;
    TrainingStageAI? trainingAIData;
    float EVADE_JAP_DELAY, EVADE_HOOK_DELAY, EVADE_UPPER_DELAY;

    /// <summary>Whom it moves.</summary>
    public void SetAITarget(Character boxer) => _target = boxer;

    public void SetAIData(TrainingStageAI? data)
    {
        trainingAIData = data;
        evadeChances.Set(new AiData { evadeId = data?.Evade_ID ?? 0 });
        randomAttack.Set(new AiData { attackDefault = new() { jab = data?.AtkRate_Jab ?? 1, hook = data?.AtkRate_Hook ?? 0, uppercut = data?.AtkRate_Upper ?? 0 } });
    }

    /// <summary>Seconds before he evades each punch.</summary>
    public void SetEvadeDeLay(float jap, float hook, float upper) => (EVADE_JAP_DELAY, EVADE_HOOK_DELAY, EVADE_UPPER_DELAY) = (jap, hook, upper);

    public bool IsDefense() => RandomExtensions.RandomPercent(trainingAIData?.BlockRate ?? 0);

    public float RandomDefenseTime() => devineGuardTime * RandomSource.main.Range(1, Math.Max(2, (int)((trainingAIData?.Block_Max_Time ?? 0) / devineGuardTime)));

    public bool WantsToEvade(Character attacker) => RandomSource.main.Range(0f, 1f) < evadeChances.Get(attacker.curAttack);

    /// <summary>Who is out of breath strikes slowly.</summary>
    public float GetEvadeDelayTime(AttackType type)
    {
        var isTired = _target.opponent?.staminaGauge is not > 0;
        return type switch
        {
            AttackType.Jab => isTired ? 0.1f : EVADE_JAP_DELAY,
            AttackType.Hook => isTired ? EVADE_HOOK_DELAY * 2.7f : EVADE_HOOK_DELAY,
            AttackType.Uppercut => isTired ? EVADE_UPPER_DELAY * 2.7f : EVADE_UPPER_DELAY,
            _ => 0,
        };
    }

    public void AutoAttack()
    {
        var side = RandomExtensions.RandomPercent(trainingAIData?.AtkSide ?? 50) ? SideType.Right : SideType.Left;
        var type = randomAttack.Random(_target.curState, _target.opponent);
        _target.Command((CommandID)((int)side + 2 * (int)type - 1));
    }

    public void AutoGuard() => _target.Command(CommandID.Block);

    /// <summary>The ring may be gone by then, and he with it.</summary>
    public void LetGo()
    {
        if (_target.OrNull() is { } partner && partner.CheckState(BoxerState.Block))
            partner.Command(CommandID.Idle);
    }

    /// <summary>Holds the player, if he may: under pressure, as in a match.</summary>
    public bool AutoClinch()
    {
        if (!_target.isClinchEnabled)
            return false;

        _target.Command(CommandID.Clinch);
        return true;
    }

    public void AutoEvade() => _target.Command(_target.opponent?.curSide == SideType.Left ? CommandID.Evade_R : CommandID.Evade_L);
}
