namespace Game.Features.Guides.Defeats.Triggers;

/// <summary>How far the coach is.</summary>
public abstract class OvercomingDefeatGuideTrigger_SkillTraining : OvercomingDefeatGuideTrigger
{
    protected enum eSkillPointTrainingStatus { None, NoTraining, Training, CompleteTraining, CoachLevelup, CantTraining }

    public override bool Check() => ContentsUnlock.IsUnlock("Skill") && GetResult(Status);

    protected abstract bool GetResult(eSkillPointTrainingStatus status);

    static eSkillPointTrainingStatus Status => TrainingManager.instance.GetCoachStatus() is not { } coach ? eSkillPointTrainingStatus.None
        : coach.TaskState == eTaskType.WORK_ON_STAT_UP && !TrainingManager.isWorkDone(coach) ? eSkillPointTrainingStatus.Training
        : coach.TaskState != eTaskType.REST ? eSkillPointTrainingStatus.CompleteTraining
        : coach.currentTrainingID < SkillTrainingCoachTable.Instance.GetSkillTrainingCoachItemData(coach.CurrentLevel)?.MaxTrainingID ? eSkillPointTrainingStatus.NoTraining
        : TrainingManager.instance.IsCoachUpgradeCondition() ? eSkillPointTrainingStatus.CoachLevelup : eSkillPointTrainingStatus.CantTraining;
}
