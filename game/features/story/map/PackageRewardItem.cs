namespace Game.Features.Story.Map;

/// <summary>Something that an opponent pays: for the first victory, for his task, or for a victory that is good enough.</summary>
public sealed class PackageRewardItem : SceneComponent
{
    public UICommonRewardIcon_ScrollListItem rewardIcon = null!;
    public UILabel clearLevel = null!;
    public SceneObject spriteClear = null!;

    public void Set(RewardItem rewardItem, string forWhat, bool isCleared)
    {
        rewardIcon.Set(rewardItem);
        clearLevel.SetTextWithId($"Arcade_Reward_{forWhat}");
        spriteClear.active = isCleared;
    }

    // What it was paid for explains it as well as its picture does.
    public void OnClickRewardItemDetailPopup() => rewardIcon.OnClickEvent();

    public void OnPressRewardItem() => rewardIcon.OnPressEvent();

    public void OnReleaseRewardItem() => rewardIcon.OnReleaseEvent();
}
