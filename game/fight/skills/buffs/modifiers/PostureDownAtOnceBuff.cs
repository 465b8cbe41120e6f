using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills.Buffs.Modifiers;

/// <summary>Throws a boss off his balance at once.</summary>
public sealed class PostureDownAtOnceBuff(BuffArgs args) : BaseBuff(args)
{
    protected override void Enter()
    {
        if (_target.postureSystem is { IsEnable: true } posture)
            posture.ConsumePostureGage(posture.maxGague * GetAbilityValue(BUFFSUB_REDUCE_POSTURE_PCT_VALUE));
        OnExit();
    }
}
