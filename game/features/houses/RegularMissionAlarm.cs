namespace Game.Features.Houses;

/// <summary>What the household does today.</summary>
public sealed class RegularMissionAlarm() : AlarmSource(AlarmSequenceManager.eStatusType.RegularMission)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => SuperrichMissionManager.instance.IsAlarmSequenceStatusDataActivated(state.Status);

    public override string? GetNotice(AlarmSequenceStatusNode state) =>
        SuperrichMissionManager.instance.IsShowAlarmSequenceNotice() ? AlarmSequenceStatusNode.NOTICE_MARK_NEW : null;

    public override object[] GetDetail(AlarmSequenceStatusNode state)
    {
        var missions = SuperrichMissionManager.instance.DailyMissionGroup.Missions;
        return [missions.Count(mission => mission.IsClearMission), missions.Count];
    }

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => GetDetail(state);
}
