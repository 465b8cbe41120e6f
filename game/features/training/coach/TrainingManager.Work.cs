namespace Game.Features.Training.Coach;

public sealed partial class TrainingManager          // TrainingManager.Work.cs: what the player asks of his coaches
{
    /// <param name="coach_id">-1 when the server refused.</param>
    public delegate void OnWorkActionResult(QuorinsResult result, int coach_id);

    public void EmployCoach(int coach_id, OnWorkActionResult result) => TrainingService.RequestEmployCoach(coach_id, isCash: false, Apply(result));

    public void EmployCoachByCash(int coach_id, OnWorkActionResult result) => TrainingService.RequestEmployCoach(coach_id, isCash: true, Apply(result));

    /// <param name="taskValue">The stat that is trained; 0 for skills.</param>
    /// <param name="task_Count">Lessons in a row.</param>
    /// <param name="ad">The film that pays for one lesson; 0: gold does, or diamonds.</param>
    public void WorkStart(int coach_id, int taskValue, bool isCash, int task_Count, OnWorkActionResult result, int ad = 0) =>
        TrainingService.RequestTrainingWorkStart(coach_id, taskValue, isCash, task_Count, ad, Apply(result));

    /// <summary>Takes the skill points of the lessons.</summary>
    public void WorkDone(int coach_id, OnWorkActionResult result) => TrainingService.RequestTrainingWorkDone(coach_id, Apply(result));

    /// <summary>Takes what a lesson for a stat has brought.</summary>
    public void WorkRelease(int coach_id, OnWorkActionResult result) => TrainingService.RequestTrainingWorkRelease(coach_id, Apply(result));

    /// <summary>Ends a lesson that runs, without a result.</summary>
    public void WorkCancel(int coach_id, OnWorkActionResult result) => TrainingService.RequestTrainingWorkCancel(coach_id, Apply(result));

    /// <summary>The next level of a stat, without a lesson.</summary>
    public void WorkPurchaseStat(int coach_id, StatType stat_id, OnWorkActionResult result) => TrainingService.RequestPurchaseStat(coach_id, stat_id, Apply(result));

    public void WorkImmediateDone(int coach_id, OnWorkActionResult result) => TrainingService.RequestTrainingWorkImmediateDone(coach_id, Apply(result));

    public void ConsumeSkillTrainingTimeDownItem(int itemID, int count, OnWorkActionResult result) =>
        TrainingService.RequestConsumeSkillTrainingTimeDownItem(itemID, count, Apply(result));

    public void WorkCoachLevelUp(int coach_id, eWorkDoneType type, OnWorkActionResult result) => TrainingService.RequestTrainingWorkLevelUp(coach_id, type, Apply(result));

    public void RequestTrainingAdReward(int coach_id, OnWorkActionResult result) => TrainingService.RequestTrainingAdReward(coach_id, AdId, Apply(result));

    /// <summary>The answer tells how the coach stands now.</summary>
    Action<QuorinsResult, CoachStatus?> Apply(OnWorkActionResult done) => (result, status) =>
    {
        RefreshCoachStatus(status);
        done(result, status?.Coach_ID ?? -1);
    };
}
