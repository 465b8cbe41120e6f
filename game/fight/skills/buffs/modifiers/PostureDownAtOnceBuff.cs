using static Rules.Fight.SkillAbilityType;

namespace Game.Fight.Skills;

/// <summary>Throws a boss off his balance as it begins. His posture takes the cut and ends the buff.</summary>
public sealed class PostureDownAtOnceBuff(BuffArgs args) : BaseBuff(args)
{
    /// <summary>A fraction of the whole gauge.</summary>
    public float ReducePosturePercentValue => GetAbilityValue(BUFFSUB_REDUCE_POSTURE_PCT_VALUE);

    public void Expired() => OnExit();
}
