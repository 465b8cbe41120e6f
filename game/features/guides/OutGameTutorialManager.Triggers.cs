namespace Game.Features.Guides;

public sealed partial class OutGameTutorialManager
{
    /// <summary>What must hold before a lesson comes, and before marks come or go. Other kinds never do.</summary>
    static readonly Dictionary<TriggerKindType, Func<string, bool>> _conditions = new()
    {
        [TriggerKindType.TUTORIAL_COMPLETE] = value => instance.IsOutGameCompleteTutorial(Number(value)),
        [TriggerKindType.ACHIEVEMENT_COMPLETE] = value => AchievementManager.instance.IsFinished(Number(value)),
        [TriggerKindType.ENTER_MODE] = value => GameManager.curSceneName == value,
        [TriggerKindType.HOLDING_PROMOTERMATCH] = _ => PromoterMatchManager.instance.IsAlarmSequenceStatusDataActivated(3),
        [TriggerKindType.UPGRADEREADY_SAMEGEAR] = _ => instance._gearUpgradePanel.OrNull()?.HasSameGear == true,
        [TriggerKindType.HAVE_SCOIN] = value => AccountDataManager.WealthData?.SCoin >= Number(value),
        [TriggerKindType.GET_TIMEBOX] = value => TimeBoxService.IsExistTimeBox(Number(value)),
        [TriggerKindType.HAVE_VIPCOLLECTION] = _ => QuorinsInventory.GetItems(GameItemCategory.GEAR)?.Any(item => GameItemTable.Instance.GetGear(item.id) is { VIPCollectID: > 0 }) == true,
        [TriggerKindType.CURRENT_TIER] = value => DivisionLeagueManager.instance.myTierGrade == Number(value),
        [TriggerKindType.GETWAIT_SP] = _ => TrainingManager.instance.GetCoachStatus() is { } coach && TrainingManager.isWorkDone(coach),
        [TriggerKindType.SP_TRAININGTIME] = value => TrainingManager.instance.GetCoachStatus() is { TaskState: eTaskType.WORK_ON_STAT_UP } coach
            && coach.GetRemainTime() is var left && left > TimeSpan.Zero && left.TotalSeconds <= Number(value),
        [TriggerKindType.SP_TRAINING_POSSIBLE] = _ => TrainingManager.instance.GetCoachStatus() is { TaskState: eTaskType.REST } coach
            && coach.currentTrainingID < SkillTrainingCoachTable.Instance.GetSkillTrainingCoachItemData(coach.CurrentLevel)?.MaxTrainingID,
        [TriggerKindType.BOX_DELIVERING] = _ => TimeBoxService.GetSlotCount(TimeBoxSlotState.Progress) > 0,
        [TriggerKindType.DELIVERYSHORTCUT_HAVEIT] = _ => TimeBoxService.timeBoxData is { } boxes && SuperRichManager.Instance.GetRealRetainEffectCount(eSuperRichType.VEHICLE) > boxes.vehicle_use_cnt,
        [TriggerKindType.PICKUP_USED] = _ => TimeBoxService.timeBoxData is { vehicle_use_cnt: > 0 },
        [TriggerKindType.WPBOX_OPEN_POSSIBLE] = _ =>
            TimeBoxService.timeBoxData is { winningbox_point: >= UIWinningReward.REWARD_POINT_MAX } && AccountDataManager.ConfigData is { CurrentStamina: > 0 },
    };

    /// <summary>The screen on which gear grows, once it was open.</summary>
    UIGearUpgradePanel? _gearUpgradePanel;

    public void SetGearUpgradePanel(UIGearUpgradePanel panel) => _gearUpgradePanel = panel;

    static bool IsComplete(List<int> triggerList) => triggerList.TrueForAll(IsCompleteTrigger);

    /// <summary>0 asks for nothing. An id that the table does not know never holds.</summary>
    static bool IsCompleteTrigger(int triggerId) => triggerId == 0 || TutorialTable.Instance.GetTutorialTrigger(triggerId) is { } trigger
        && _conditions.GetValueOrDefault(trigger.TriggerKind)?.Invoke(trigger.TriggerValue) == true;

    static int Number(string value) => int.TryParse(value, out var number) ? number : 0;
}
