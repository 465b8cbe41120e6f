using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Missions.Targets;

/// <summary>The missions at which the player aims, and how long he has for them.</summary>
public sealed class TargetMissionAlarm() : AlarmSource(eStatusType.TargetMission)
{
    /// <summary>In place of the time that is left, once it is over.</summary>
    const string PeriodEnd = "AlarmSequence_TargetMission_StringValue_MissionAchievablePeriodEnd";

    public override bool IsActive(AlarmSequenceStatusNode state) => TargetMissionManager.Instance.IsAlarmSequenceStatusDataActivated(state.Status, state.Parameter1List);

    public override string? GetNotice(AlarmSequenceStatusNode state) =>
        TargetMissionManager.Instance.IsShowAlarmSequenceNotice(state.Status, state.Parameter1List) ? AlarmSequenceStatusNode.NOTICE_NEW : null;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) =>
        state.Status == 1 ? Until(TargetMissionManager.Instance.GetMission(state.Parameter1)?.MissionAchievableTime) : null;

    public override object[] GetDetail(AlarmSequenceStatusNode state) => state.Status == 1 ? [Text(PeriodEnd)] : GetSpeech(state);

    public override object[] GetSpeech(AlarmSequenceStatusNode state)
    {
        var (done, all) = TargetMissionManager.Instance.GetProgress(state.Status, state.Parameter1List);
        return [done, all];
    }
}

/// <summary>Something that suits the player as he is now.</summary>
public sealed class GuideAlarm() : AlarmSource(eStatusType.Guide)
{
    public override bool IsActive(AlarmSequenceStatusNode state) => state.Status switch
    {
        3 => state.Parameter1List.Exists(PublicTargetManager.Instance.CheckCondition),
        2 => PublicTargetManager.Instance.IsStillTargeted(state.Parameter1),
        _ => true,
    };

    public override string? GetNotice(AlarmSequenceStatusNode state) => state.IsSeen ? null : AlarmSequenceStatusNode.NOTICE_NEW;
}
