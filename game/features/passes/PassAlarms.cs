using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Passes;

public sealed class SeasonPassAlarm() : AlarmSource(eStatusType.SeasonPass)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => SeasonPassManager.instance.IsAlarmSequenceStatusDataActivated(state.Status, state.Parameter1);

    public override string? GetNotice(AlarmSequenceStatusNode state) => SeasonPassManager.instance.IsShowAlarmSequenceNotice() ? AlarmSequenceStatusNode.NOTICE_MARK : null;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) =>
        state.Status == 4 ? SeasonPassManager.instance.GetSeasonPassAfterEndStayPeriodRemainTime(state.Parameter1)
            : SeasonPassManager.instance.GetSeasonPassRemainTime(state.Parameter1);
}

public sealed class MissionPassAlarm() : AlarmSource(eStatusType.MissionPass)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => MissionPassManager.instance.IsAlarmSequenceStatusDataActivated();

    public override string? GetNotice(AlarmSequenceStatusNode state) =>
        MissionPassManager.instance.GetNewMissionGroupNotice() || MissionPassManager.instance.GetMissionPassFirstEnter() ? AlarmSequenceStatusNode.NOTICE_NEW
        : MissionPassManager.instance.IsRewardWaiting ? AlarmSequenceStatusNode.NOTICE_MARK : null;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) => Until(MissionPassManager.instance.MissionPassList?.SeasonPassEndDate);
}

public sealed class StepSeasonPassAlarm() : AlarmSource(eStatusType.StepSeasonPass)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => StepSeasonPassManager.Instance.IsAlarmSequenceStatusDataActivated();

    public override string? GetNotice(AlarmSequenceStatusNode state) => StepSeasonPassManager.Instance.SetAlarmSequenceNotice() ? AlarmSequenceStatusNode.NOTICE_MARK : null;
}
