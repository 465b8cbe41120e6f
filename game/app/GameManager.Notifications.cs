namespace Game.App;

/// <summary>Whoever turns to something else hears from the device when a time has run out. Whoever comes back sees for himself.</summary>
public sealed partial class GameManager
{
    /// <summary>Minutes between the notice and the end of a protection.</summary>
    const int SuperProtectEndAlarmTimeMinutes = 0;

    bool _isAway;

    /// <summary>What the player will hear of while he is away.</summary>
    public static List<PushNotificationItem> PushNotificationItemList { get; } = [];

    public static void RegisterNotifications()
    {
        if (!IsLoadingDone || !PushManager.available || !PushManager.instance.allow)
            return;

        FindNotifications();
        RegisterAllNotification(PushNotificationItemList);
    }

    public static void FindNotifications()
    {
        PushNotificationItemList.Clear();
        RegisterSkillTrainingNotification();
        RegisterTimeboxNotification();
        RegisterProtectNotification();
        RegisterAttendanceNotification();
        RegisterGymPointFullChargeNotification();
        RegisterVictoryPackageNotification();
    }

    /// <summary>Whoever runs the service has something to tell everybody: it opens in the lobby, once.</summary>
    public static void ShowLobbyNotice()
    {
        if (!ZyvKitHelper.ShowLobbyNotice || AccountDataManager.ConfigData is not { } account
            || !AchievementManager.instance.IsUnlocked((int)ConstantTable.Instance[ConstantsType.LobbyNoticeUnlock]))
            return;

        UIPopupUtil.ShowWebviewPopup(ZyvKitHelper.GetNoticeViewUrl(account.Platform, account.UID, GameService.memberIdx, lobby: true));
        ZyvKitHelper.OnOpenNoticeLobby();
    }

    /// <summary>The player looks elsewhere, and hears what he misses.</summary>
    static void TellFromAfar()
    {
        RegisterNotifications();
        if (IsLoadingDone && PushManager.available)
            PushManager.instance.Listen();
    }

    public static void UnregisterNotifications()
    {
        if (PushManager.available)
            PushManager.instance.UnregisterAll();
    }

    protected override void FocusChanged(bool hasFocus)
    {
        _isAway = !hasFocus;
        if (hasFocus)
            UnregisterNotifications();
        else
        {
            // Whoever looks into another window doesn't see the blow coming.
            StartRoutine(PauseForWhoeverLooksAway());
            TellFromAfar();
        }
    }

    /// <summary>A match can't stop before its bell, nor in a mega punch, nor while the seconds to its return are counted. It may still be on its way.</summary>
    /// <param name="seconds">So long he sees nothing, though he looks here.</param>
    IEnumerator PauseForWhoeverLooksAway(float seconds = 0)
    {
        for (; IsUnseen() && (!IsFightOn || _resuming != null || IsPunchOnStage); seconds -= Clock.realDelta)
            yield return null;
        if (IsUnseen())
            PauseUnseen();

        bool IsUnseen() => seconds > 0 || !Backend.input.isFocused;
    }

    protected override void OnBeforeQuit() => RegisterNotifications();

    static void RegisterAllNotification(List<PushNotificationItem> list)
    {
        foreach (var kind in list.GroupBy(item => item.NotificationType))
            foreach (var (again, item) in kind.Index())
                PushManager.instance.RegisterLocalNotification(kind.Key, item.Title, item.Desc, item.FireTime, again);
    }

    /// <summary>Of several coaches, and boxers who learn in their own time, only the one who is done first is news.</summary>
    static void RegisterSkillTrainingNotification()
    {
        var lessons = TrainingManager.available ? TrainingManager.instance.GetWorkingList().Select(coach => coach.useEndTime) : [];
        var own = AccountDataManager.UserData?.CharacterDataDict.Values.OfType<AccountCharacterData>()
            .SelectMany(boxer => boxer.OwnedSkillDict.Values).OfType<SkillItem>().Where(skill => skill.IsLearning).Select(skill => skill.ComingAt) ?? [];
        Add(NotificationGroupItemType.SkillTrainingEnd, lessons.Concat(own).Where(end => end > CommonUtil.UTCNow).Min(end => (DateTime?)end));
    }

    static void RegisterTimeboxNotification() =>
        Add(NotificationGroupItemType.TimeBoxDeliveryEnd, TimeBoxService.timeBoxData?.GetTimeBoxList()
            .Find(box => box.CheckState(TimeBoxSlotState.Progress) && box.box_time > CommonUtil.UTCNow)?.box_time);

    static void RegisterProtectNotification()
    {
        if (AccountDataManager.ConfigData is { IsSuperProtect: true } config)
            Add(NotificationGroupItemType.MatchProtectEnd, config.superProtectTime.AddMinutes(-SuperProtectEndAlarmTimeMinutes));
    }

    /// <summary>Tomorrow at noon and in the evening of the player's own day, as long as a card still brings something.</summary>
    static void RegisterAttendanceNotification()
    {
        if (!ShopManager.available || !ShopManager.instance.AttendanceProductInfoList.Exists(ShopManager.HasGift))
            return;

        var now = DateTime.SpecifyKind(CommonUtil.UTCNow, DateTimeKind.Unspecified);
        var tomorrow = (now + Device.timeZone.GetUtcOffset(CommonUtil.UTCNow)).Date.AddDays(1);
        foreach (var hour in new[] { ConstantsType.AttendanceProduct_PushTime_1, ConstantsType.AttendanceProduct_PushTime_2 })
        {
            var time = tomorrow.AddHours((int)ConstantTable.Instance[hour]);
            Add(NotificationGroupItemType.AttendanceProductPushTime, time - Device.timeZone.GetUtcOffset(time));
        }
    }

    static void RegisterGymPointFullChargeNotification()
    {
        if (AccountDataManager.WealthData is { IS_GYM_POINT_CHARGING: true } wealth)
            Add(NotificationGroupItemType.GymPointFullCharge, wealth.GetGymPointFullChargeTime());
    }

    static void RegisterVictoryPackageNotification()
    {
        if (AccountDataManager.ConfigData is { IsExhausted: true } config)
            Add(NotificationGroupItemType.VictoryBoxReady, CommonUtil.UTCNow + config.ChargeRemainMatch);
    }

    /// <param name="fireTime">In UTC; none while nothing runs.</param>
    static void Add(NotificationGroupItemType type, DateTime? fireTime)
    {
        if (fireTime is { } time && PushTable.Instance.GetPushControlDataByType(type) is { } row)
            PushNotificationItemList.Add(new(type, row.StringID_Title, row.StringID_Desc, time));
    }
}
