namespace Game.Features.Social.Notifications;

/// <summary>Badges that nobody lights: whoever shows one asks whether it is lit. No path above them knows of it.</summary>
public sealed partial class NotificationManager
{
    static readonly Dictionary<string, Func<bool>> LiveBadges = new()
    {
        [NotificationKeyName.SuperRichRegularMission_ExistDailyReward] = () => SuperrichMissionManager is { DailyMissionGroup.CompleteCount_NotClaimed: > 0 },
        [NotificationKeyName.SuperRichRegularMission_ExistWeeklyReward] = () => SuperrichMissionManager is { WeeklyMissionGroup.CompleteCount_NotClaimed: > 0 },
        ["Notification/Staff/TodayStaff"] = () => StaffManager.available && StaffManager.instance.IsTodayStaffUnlocked(),
        [NotificationKeyName.Sponsor] = SponsorManager.IsExistSponsorToLevelUp,
        [NotificationKeyName.CanUpgradeCoach] = () => TrainingManager.available && TrainingManager.instance.IsCoachUpgradeCondition(),
        [NotificationKeyName.SPRB] = () => ContentsUnlock.IsUnlock("SPRBuffReady") && SPRBuffManager.UseFreeSparring(),
        ["Notification/TrainingStage"] = () => ContentsUnlock.IsUnlock("Lessons") && TrainingStage.IsExist(),
        [NotificationKeyName.GearSeasonAllMissionGroupAlert] = () => GearSeasonManager.available && GearSeasonManager.instance is var season
            && (season.CheckFirstEnterInThisSeason(setKey: false) || NotificationUtils.ExistSavedData("Notification/GearSeason/GearSeasonMissionGroupAlert")),
        [NotificationKeyName.GearSeasonAllMissionGroupReweard] = () => GearSeasonManager.available && GearSeasonManager.instance.CheckAllExistingSeasonSetRewards(),
        [NotificationKeyName.MaxGymPoint] = () => ContentsUnlock.IsUnlock("HealthClub") && AccountDataManager.WealthData is { IS_GYM_POINT_CHARGING: false },
        [NotificationKeyName.TimeBox_LeagueMode_Guide] = TimeBoxManager.IsShowLeagueModeGuideNotificationIcon,
        [NotificationKeyName.Key_InviteFriend_GetReward] = FriendInviteManager.CanInviteFriendReward,
    };

    /// <summary>One for each sponsor who can be raised.</summary>
    static IEnumerable<(string Key, Func<bool> IsLit)> SponsorBadges =>
        VipTable.Items.Keys.Select(sponsor => (Format(NotificationKeyName.SponsorLevelUp, sponsor), (Func<bool>)(() => SponsorManager.IsCurrentSponsorToLevelUp(sponsor))));

    static SuperrichMissionManager? SuperrichMissionManager => Houses.SuperrichMissionManager.available ? Houses.SuperrichMissionManager.instance : null;
}
