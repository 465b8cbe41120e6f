namespace Game.Features.Story.Map;

/// <summary>Something that an opponent pays: for the first victory, for his task, or for a victory that is good enough.</summary>
public sealed class PackageRewardItem : SceneComponent
{
    public UICommonRewardIcon_RecyclingScrollListItem rewardIcon = null!;
    public UILabel clearLevel = null!;
    public SceneObject spriteClear = null!;

    public void Set(RewardItem reward, string forWhat, bool isCleared)
    {
        rewardIcon.Set(reward);
        clearLevel.SetTextWithId($"Arcade_Reward_{forWhat}");
        spriteClear.active = isCleared;
    }
}
