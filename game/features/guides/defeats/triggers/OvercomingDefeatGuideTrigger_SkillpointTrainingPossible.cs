namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>The coach has time.</summary>
public sealed class OvercomingDefeatGuideTrigger_SkillpointTrainingPossible : OvercomingDefeatGuideTrigger_SkillTraining
{
    protected override bool GetResult(eSkillPointTrainingStatus status) => status is eSkillPointTrainingStatus.NoTraining or eSkillPointTrainingStatus.CompleteTraining;
}
