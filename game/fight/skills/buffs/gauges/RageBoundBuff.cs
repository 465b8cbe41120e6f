namespace Game.Fight.Skills.Buffs.Gauges;

/// <summary>Lasts exactly as long as its boxer's rage. A knock-down holds it until he fights again.</summary>
public abstract class RageBoundBuff(BuffArgs args) : BaseBuff(args)
{
    public override RemoveFlag removeFlags => RemoveFlag.None;

    public override float Duration
    {
        get => _target.rageDuration;
        set { }
    }

    public override float RemainTime => Math.Max(0, _target.rageDuration * _target.rageGauge);

    /// <summary>The rage gauge shows it already.</summary>
    public override string GetRemainTimeString() => "";

    public override void OnUpdate()
    {
        if (Paused)
            Paused = _target.isDown || !GameManager.rounding;

        Run(GameTime.deltaRoundTime);
        if (!_target.isRage)
            OnExit();
    }

    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);
        Paused |= result.isDown;
    }
}

/// <summary>In his rage no punch stops the boxer.</summary>
public sealed class AngerIgnorePainBuff(BuffArgs args) : RageBoundBuff(args);

/// <summary>In his rage the boxer hits harder still.</summary>
public sealed class RageDamageIncreaseBuff(BuffArgs args) : RageBoundBuff(args);
