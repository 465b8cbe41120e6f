using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Stats;

/// <summary>Some punches bring more rage. The bonus stands only while such a punch is worked out.</summary>
public class IncreaseRageGainBuff(BuffArgs args) : StatBuff(args)
{
    /// <summary>Another stack begins the time anew.</summary>
    public override void OnChangeStack() => RunningTime = 0;

    public override void OnCalcAttackResult(ref AttackResult result)
    {
        var type = _target.Punch();
        if (result.hitter == _target && type != AttackType.Invalid && GetInts(BUFFSUB_ATTACK_TYPE).Exists(meant => IsFor(meant, type)))
            AddValue(GearOptionType.RAGE_GAIN, GetAbilityValue(BUFFSUB_RAGE_GAIN) * Stack);
    }

    public override void OnAttackResult(AttackResult result)
    {
        base.OnAttackResult(result);
        TakeBack();
    }
}

/// <summary>The same, with a fixed gain that the rules of rage read for themselves.</summary>
public sealed class IncreaseHyperGainBuff(BuffArgs args) : IncreaseRageGainBuff(args);
