using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Sets the chance of critical hits, whatever else would change it. Of its two kinds the later one replaces the earlier.</summary>
public abstract class FixedCriticalRate(BuffArgs args, SkillAbilityType otherKind) : BaseBuff(args)
{
    /// <summary>A fraction; 0 for punches that it leaves alone.</summary>
    public float GetCriticalRateValue(AttackType type) =>
        GetInts(BUFFSUB_ATTACK_TYPE).Exists(meant => IsFor(meant, type)) ? GetAbilityValue(BUFFSUB_FIXED_CRIT_RATE_VALUE) * 0.001f : 0;

    protected override void Enter()
    {
        if (_target.GetActivatedBuff(otherKind, out var other))
            other.OnExit();
    }
}
