namespace Game.Features.Social.Notifications;

/// <summary>Badges that nobody lights: whoever shows one asks whether it is lit. No path above them knows of it.</summary>
public sealed partial class NotificationManager
{
    static readonly Dictionary<string, Func<bool>> LiveBadges = new()
    {
        ["Notification/SuperrichRegularMission/ExistDailyReward"] = () => SuperrichMissionManager is { DailyMissionGroup.CompleteCount_NotClaimed: > 0 },
        ["Notification/SuperrichRegularMission/ExisWeeklytReward"] = () => SuperrichMissionManager is { WeeklyMissionGroup.CompleteCount_NotClaimed: > 0 },
        ["Notification/Staff/TodayStaff"] = () => StaffManager.available && StaffManager.instance.IsTodayStaffUnlocked(),
        ["Notification/Sponsor"] = SponsorManager.IsExistSponsorToLevelUp,
        ["Notification/CanUpgradeCoach"] = () => TrainingManager.available && TrainingManager.instance.IsCoachUpgradeCondition(),
        ["Notification/SPRB"] = () => ContentsUnlock.IsUnlock("SPRBuffReady") && SPRBuffManager.UseFreeSparring(),
        ["Notification/TrainingStage"] = () => ContentsUnlock.IsUnlock("Lessons") && TrainingStageTable.Instance.GetTrainingStageListDataAll().Exists(TrainingStageListPanel.CanClaim),
        ["Notification/GearSeason/GearSeasonStartAlert"] = () => GearSeasonManager.available && GearSeasonManager.instance is var season
            && (season.CheckFirstEnterInThisSeason(setKey: false) || NotificationUtils.ExistSavedData("Notification/GearSeason/GearSeasonMissionGroupAlert")),
        ["Notification/GearSeason/GearSeasonAllMissionGroupReward"] = () => GearSeasonManager.available && GearSeasonManager.instance.CheckAllExistingSeasonSetRewards(),
        ["Notification/MaxGymPoint"] = () => ContentsUnlock.IsUnlock("HealthClub") && AccountDataManager.WealthData is { IS_GYM_POINT_CHARGING: false },
        ["Notification/InviteFriend/GetReward"] = FriendInviteManager.CanInviteFriendReward,
    };

    /// <summary>One for each sponsor who can be raised.</summary>
    static IEnumerable<(string Key, Func<bool> IsLit)> SponsorBadges =>
        VipTable.Items.Keys.Select(sponsor => ($"Notification/Sponsor/{sponsor}", (Func<bool>)(() => SponsorManager.IsCurrentSponsorToLevelUp(sponsor))));

    static SuperrichMissionManager? SuperrichMissionManager => Houses.SuperrichMissionManager.available ? Houses.SuperrichMissionManager.instance : null;
}
