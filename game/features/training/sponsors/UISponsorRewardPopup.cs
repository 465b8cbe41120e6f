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
}
