namespace Game.Features.Training.Stages;

/// <summary>The simple mind of a partner: it only answers what he does next.</summary>
public sealed class InGameTutorialAI
{
    /// <summary>Guards last a multiple of this, below the partner's limit.</summary>
    const float GuardStep = 0.5f;

    readonly RandomAttack _randomAttack = new();
    readonly AiEvadeChance _evadeChances = new();
    Character _target = null!;
    TrainingStageAI? _data;
    float[] _evadeDelays = [0, 0, 0];

    public void Set(Character target, TrainingStageAI? data, float[] evadeDelays)
    {
        (_target, _data, _evadeDelays) = (target, data, evadeDelays);
        _evadeChances.Set(new AiData { evadeId = data?.Evade_ID ?? 0 });
        _randomAttack.Set(new AiData { attackDefault = new() { jab = data?.AtkRate_Jab ?? 1, hook = data?.AtkRate_Hook ?? 0, uppercut = data?.AtkRate_Upper ?? 0 } });
    }

    public bool IsDefense() => RandomSource.main.Range(0, 100) < (_data?.BlockRate ?? 0);

    public float RandomDefenseTime() => GuardStep * RandomSource.main.Range(1, Math.Max(2, (int)((_data?.Block_Max_Time ?? 0) / GuardStep)));

    public bool WantsToEvade(Character attacker) => RandomSource.main.Range(0f, 1f) < _evadeChances.Get(attacker.curAttack);

    /// <summary>Who is out of breath strikes slowly.</summary>
    public float GetEvadeDelayTime(AttackType type)
    {
        if (type == AttackType.Invalid)
            return 0;

        var delay = _evadeDelays[(int)type - 1];
        return _target.opponent?.staminaGauge > 0 ? delay : type == AttackType.Jab ? 0.1f : delay * 2.7f;
    }

    public void AutoAttack()
    {
        var side = RandomSource.main.Range(0, 100) < (_data?.AtkSide ?? 50) ? SideType.Right : SideType.Left;
        var type = _randomAttack.Random(_target.curState, _target.opponent);
        _target.Command((CommandID)((int)side + 2 * (int)type - 1));
    }

    public void AutoGuard() => _target.Command(CommandID.Block);

    public void LetGo()
    {
        if (_target.CheckState(BoxerState.Block))
            _target.Command(CommandID.Idle);
    }

    public void AutoEvade() => _target.Command(_target.opponent?.curSide == SideType.Left ? CommandID.Evade_R : CommandID.Evade_L);
}
