namespace Velmora.UI;

/// <summary>Shows what the player has just received.</summary>
public sealed class ToastCommonRewardIcon : Toast
{
    public List<RewardItem> rewards { get; private init; } = [];

    /// <summary>What came in place of something that the player had already.</summary>
    public GameItemReward? exchangeRewards;

    public static ToastCommonRewardIcon Create(RewardItem reward) => Create([reward]);

    public static ToastCommonRewardIcon Create(List<RewardItem> rewardList) => new() { rewards = rewardList };

    public static ToastCommonRewardIcon Create(List<GameItemReward> rewardList) => new() { rewards = [.. rewardList] };

    /// <summary>Adds up what is the same as the first reward, and shows that alone.</summary>
    public static ToastCommonRewardIcon Create(List<GameItemReward> rewardList, bool isRotationProduct)
    {
        if (rewardList.Count == 0)
            return new();
        var first = rewardList[0];
        return Create(new GameItemReward(first) { VALUE = rewardList.Where(r => r.ID == first.ID).Sum(r => r.VALUE) });
    }

    public void ShowCommonRewardIcon() => Show();

    protected override void AddTo(UIManager ui) => ui.Add(this);
}
