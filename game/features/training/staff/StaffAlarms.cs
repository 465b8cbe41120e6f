using static Game.Features.Lobby.Alarms.AlarmSequenceManager;

namespace Game.Features.Training.Staff;

/// <summary>Somebody of the staff would come back for less.</summary>
public sealed class StaffAlarm() : AlarmSource(eStatusType.Staff)
{
    const string ToHim = "TargetStaff";

    public override bool IsActive(AlarmSequenceStatusNode state) => state.Status == 1 && Find(state) != null;

    public override TimeSpan? GetRemainTime(AlarmSequenceStatusNode state) =>
        Until(Find(state) is { } staff ? StaffManager.instance.GetBonusExpireTimeOfType(staff.StaffOptionType) : null);

    public override object[] GetSpeech(AlarmSequenceStatusNode state) => [Text(Find(state)?.StaffName ?? "")];

    /// <summary>The screen opens with the one of whom the button told.</summary>
    public override Intent? MakeIntent(AlarmSequenceStatusNode state) =>
        state.GuidePlaceSubDestination == ToHim && Find(state) is { } staff ? new() { { UIStaffPanel.StaffProductItem, staff } } : null;

    static StaffProductItem? Find(AlarmSequenceStatusNode state) => StaffManager.instance.GetAlarmSequenceTargetStaff(state.Parameter1List);
}

/// <summary>Somebody of the staff can be had for nothing today.</summary>
public sealed class TodayStaffAlarm() : AlarmSource(eStatusType.TodayStaff)
{
    public override bool IsActive(AlarmSequenceStatusNode state) =>
        StaffManager.instance.IsTodayStaffUnlocked() && state.Parameter1List.Exists(StaffManager.instance.IsTodaysStaff);

    public override string GetNotice(AlarmSequenceStatusNode state) => AlarmSequenceStatusNode.NOTICE_NEW;
}
