using static Rules.Social.Records.NotificationGroupItemType;

namespace Game.App;

/// <summary>
/// Tells a player who does something else when a time runs out. Whoever comes back to the window sees for himself. A computer forgets its
/// notices with the program, so the end of the game leaves none behind.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>When each kind is due, in UTC; none while nothing runs.</summary>
    static readonly (NotificationGroupItemType type, Func<DateTime?> time)[] _notices =
    [
        (SkillTrainingEnd, () => First(TrainingManager.instance.coaches.Where(coach => coach.TaskState == eTaskType.WORK_ON_STAT_UP).Select(coach => coach.useEndTime))),
        (TimeBoxDeliveryEnd, () => First(TimeBoxService.TimeBoxData?.GetTimeBoxList().Where(box => box.CheckState(TimeBoxSlotState.Progress)).Select(box => box.box_time))),
        (MatchProtectEnd, () => AccountDataManager.ConfigData is { IsSuperProtect: true } config ? config.superProtectTime : null),
        (GymPointFullCharge, () => AccountDataManager.WealthData is { IS_GYM_POINT_CHARGING: true } wealth ? wealth.GetGymPointFullChargeTime() : null),
        (VictoryBoxReady, () => AccountDataManager.ConfigData is { CurrentStamina: < 1 } config ? CommonUtil.UTCNow + config.ChargeRemainWinningReward : null),
    ];

    public static void RegisterNotifications()
    {
        foreach (var (type, time) in _notices)
            if (time() is { } due)
                PushManager.instance.RegisterLocalNotification(type, due);
    }

    protected override void FocusChanged(bool hasFocus)
    {
        if (hasFocus)
            PushManager.instance.UnregisterAll();
        else if (IsLoadingDone)
            RegisterNotifications();
    }

    static DateTime? First(IEnumerable<DateTime>? times) => times?.Where(time => time > CommonUtil.UTCNow).Select(time => (DateTime?)time).Min();
}
