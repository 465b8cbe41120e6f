namespace Game.Features.Passes.Mission;

/// <summary>What a mission pays each time: to everybody, and on top of it to whoever has a ticket. Points stand as a number, gifts say what they are.</summary>
public sealed class UIMissionPassMissionListItemReward : SceneComponent
{
    const string PointIcon = "Reward_Icon_ChampionPassPoint";

    public UICommonRewardIcon_ScrollListItem _rewardNormal = null!, _rewardPass = null!;
    public SceneObject _rewardNormalComplete = null!, _rewardPassComplete = null!, _rewardPassLock = null!;

    public void Set(MissionData missionData, MissionPassMissionInfo? missionInfo, bool isPurchased)
    {
        Show(_rewardNormal, missionData.Set_PackageID_Basic, missionData.Set_ExpValue_Basic);
        Show(_rewardPass, missionData.Set_PackageID_Extra, missionData.Set_ExpValue_Extra);
        _rewardNormalComplete.active = missionInfo?.free_reward_count >= missionData.LimitCntToAchieve;
        _rewardPassComplete.active = missionInfo?.purchase_reward_count >= missionData.LimitCntToAchieve;
        _rewardPassLock.active = !isPurchased;
    }

    static void Show(UICommonRewardIcon_ScrollListItem icon, int package, int points)
    {
        if (package > 0)
        {
            icon.SetPackage(package);
            return;
        }

        icon.SetCurrentItemInfo("", 0);
        icon._commonRewardIcon.SetDummyCommonItem(PointIcon, $"{points}", isBackgroundOn: false);
    }
}
