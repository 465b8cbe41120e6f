namespace Game.UI.Widgets.Rewards;

/// <summary>Some rewards side by side, each of which explains itself. Many of them stand in two lines, and smaller.</summary>
public sealed class UIArcadeRewardContainer : SceneComponent
{
    /// <summary>Seconds before the first icon comes, between two of them, and in which one grows.</summary>
    const float delayStart = 0.3f, delayTerm = 0.18f, Growth = 0.22f;

    public ListItemHelper listRewardItem = null!;

    [Runtime] public List<RewardItem> Rewards { get; private set; } = [];

    public int Count => Rewards.Count;

    public RewardItem? GetReward(int index) => Rewards.ElementAtOrDefault(index);

    public UICommonRewardIcon_RecyclingScrollListItem? GetRewardIcon(int index) => listRewardItem.Get(index)?.Get<UICommonRewardIcon_RecyclingScrollListItem>();

    /// <summary>Equal things are one icon with their sum.</summary>
    public void Set(IEnumerable<RewardItem>? rewards)
    {
        Rewards = [.. (rewards ?? []).GroupBy(reward => (reward.TYPE, reward.ID)).Select(group => new RewardItem(group.Key.TYPE, group.Key.ID, group.Sum(reward => reward.VALUE)))];
        listRewardItem.onInit = (item, index) =>
        {
            Tweens.KillAll(item.transform);
            item.transform.localScale = Vector3.One;
            item.Get<UICommonRewardIcon_RecyclingScrollListItem>()?.Set(Rewards[index]);
        };
        listRewardItem.SetCount(Count);
    }

    /// <summary>Something was won: the icons come one after another.</summary>
    public void Play()
    {
        for (var i = 0; i < Count; i++)
        {
            if (GetRewardIcon(i)?.transform is not { } icon)
                continue;
            Tweens.KillAll(icon);
            icon.localScale = Vector3.Zero;
            var way = Tweens.Scale(icon, Vector3.One, Growth);
            (way.delay, way.ease) = (delayStart + (i * delayTerm), KeyCurve.Parse("out back"));
        }
    }
}
