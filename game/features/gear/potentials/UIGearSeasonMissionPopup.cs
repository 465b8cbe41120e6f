namespace Game.Features.Gear.Potentials;

/// <summary>What a season asks for one set: its gloves, its missions, and rewards for so many of them.</summary>
public sealed class UIGearSeasonMissionPopup : UIPopupActivity
{
    const string NAME = "GearSeasonMissionPopup";
    const string MISSION_REWARD_SUCCESS_KEY = "Toast_GearPotentialPowerMain_Season_RewardClaimed", ACHIEVEMENT_REWARD_FAIL_KEY = "Toast_GearPotentialPowerMain_Season_RewardClaimFailed";

    static readonly IntentKey<GearPotentialPowerSeasonData> GEAR_SEASON_KEY = new();
    static readonly IntentKey<GearSeasonMissionGroup> MISSION_GROUP_KEY = new();

    GearSeasonMissionGroup _missionGroup = null!;

    public UILabel _seasonTitle = null!;
    public UIRemainTime _remainTime = null!;
    public UIGearSeasonMission_AchievementRewardMode _achievementRewardMode = null!;

    public static void Show(GearSeasonMissionGroup? group) =>
        UIPopupUtil.ShowPopup(NAME, new() { { GEAR_SEASON_KEY, GearSeasonManager.instance.GearPotentialPowerSeasonData }, { MISSION_GROUP_KEY, group } });

    public override void OnCreate(Intent it)
    {
        if (it.Get(MISSION_GROUP_KEY) is not { } group || it.Get(GEAR_SEASON_KEY) is not { } season)
        {
            OnCancel();
            return;
        }

        _missionGroup = group;
        _seasonTitle.SetTextWithId(season.TitleText);
        _remainTime.Set(season.EndDate);
        _achievementRewardMode.Init(group, OnClickMissionReward, OnClickAchievementReward);
        NotificationManager.GearPotentialSeason.ResetAlertMissionGroup(group.GearSeasonMissionGroupID);
        GearSeasonManager.instance.Refresh(group.GearSeasonMissionGroupID);
    }

    void OnClickMissionReward(int missionOrder)
    {
        if (_missionGroup.HasMissionRewardClaim(missionOrder))
            GearPotentialSeasonService.RequestMissionReward(_missionGroup.GearSeasonMissionGroupID, missionOrder, AfterClaim);
    }

    void OnClickAchievementReward(int achievementOrder)
    {
        if (_missionGroup.HasAchievementRewardClaim(achievementOrder))
            GearPotentialSeasonService.RequestAchievementReward(_missionGroup.GearSeasonMissionGroupID, achievementOrder, AfterClaim);
        else if (!_missionGroup.IsAchievementSuccessed(achievementOrder))
            ACHIEVEMENT_REWARD_FAIL_KEY.ShowToast(_missionGroup.GetAchievementCount(achievementOrder));
    }

    void AfterClaim()
    {
        MISSION_REWARD_SUCCESS_KEY.ShowToast();
        if (!isGone)
            _achievementRewardMode.Refresh();
    }
}
