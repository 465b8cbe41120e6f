namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The coach could learn more himself.</summary>
public sealed class OvercomingDefeatGuideTrigger_GymCoachLevelUpPossible : OvercomingDefeatGuideTrigger_SkillTraining
{
    protected override bool GetResult(eSkillPointTrainingStatus status) => status == eSkillPointTrainingStatus.CoachLevelup;
}
