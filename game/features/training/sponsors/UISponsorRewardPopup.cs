namespace Game.Features.Training.Sponsors;

/// <summary>What comes with each level of a sponsor, and what comes after the last.</summary>
public sealed class UISponsorRewardPopup : UIPopupActivity
{
    const string LEVEL_KEY = "Popup_SponsorRewardList_CurrentLevel", TIP_KEY = "Popup_SponsorRewardList_MaxRewardGuide";

    public UILabel _levelLabel = null!, _tipLabel = null!;
    public UIRecyclingScrollView _grid = null!;

    public override void OnCreate(Intent it)
    {
        var option = it.Get(SponsorManager.USER_SPONSOR_OPTION_KEY)!;
        _levelLabel.SetTextWithId(LEVEL_KEY, option.Level);
        _tipLabel.SetTextWithId(TIP_KEY);

        // 0: again and again after the last level.
        List<(int Level, int Package)> rewards = [.. option.Group.LevelDatas.Levels.Select(row => (row.VipLv, row.VipRewardPackageID)),
            .. option.Group.LevelDatas.Phases.Select(row => (0, row.MaxRewardPackageID)).Distinct()];
        rewards.RemoveAll(reward => reward.Package == 0);
        _grid.Initialization(rewards.Count, (entry, index) => entry.GetComponent<UISponsorRewardItem>()?.Init(option, rewards[index].Package, rewards[index].Level));
        _grid.MoveTo(Math.Max(0, option.Level - 1));
    }

    public override void OnClose()
    {
    }
}

/// <summary>The gift of one level.</summary>
public sealed class UISponsorRewardItem : SceneComponent
{
    const string LEVEL_KEY = "Popup_SponsorRewardList_RewardLevel", ROTATION_PHASE_KEY = "Popup_SponsorRewardList_MaxRewardLevel";

    public UILabel _levelLabel = null!;
    public UIArcadeRewardContainer _commonRewardItem = null!;
    public SceneObject _rewardCompleteObject = null!;

    /// <param name="level">0 for the gifts after the last level.</param>
    public void Init(UserSponsorOption option, int rewardPackageId, int level)
    {
        _levelLabel.SetTextWithId(level > 0 ? LEVEL_KEY : ROTATION_PHASE_KEY, level);
        _commonRewardItem.Set(RewardTable.Instance.GetPackageItem(rewardPackageId));
        _rewardCompleteObject.active = level > 0 && option.Level >= level;
    }
}
