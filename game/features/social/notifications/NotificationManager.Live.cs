namespace Game.Features.Social.Notifications;

/// <summary>Badges that nobody lights: whoever shows one asks whether it is lit. No path above them knows of it.</summary>
public sealed partial class NotificationManager
{
    static readonly Dictionary<string, Func<bool>> LiveBadges = new()
    {
        ["Notification/SuperrichRegularMission/ExistDailyReward"] = () => SuperrichMissionManager is { DailyMissionGroup.CompleteCount_NotClaimed: > 0 },
        ["Notification/SuperrichRegularMission/ExisWeeklytReward"] = () => SuperrichMissionManager is { WeeklyMissionGroup.CompleteCount_NotClaimed: > 0 },
        ["Notification/Staff/TodayStaff"] = () => StaffManager.available && StaffManager.instance.Today is { today_staff_reward: false },
        ["Notification/Sponsor"] = SponsorManager.IsExistSponsorToLevelUp,
    };

    static SuperrichMissionManager? SuperrichMissionManager => Houses.SuperrichMissionManager.available ? Houses.SuperrichMissionManager.instance : null;
}
