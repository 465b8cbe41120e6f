namespace Game.Features.Training.Sponsors;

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
