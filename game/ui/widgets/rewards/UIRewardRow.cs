namespace Game.UI.Widgets.Rewards;

/// <summary>Some rewards side by side, each of which explains itself.</summary>
public sealed class UIRewardRow : SceneComponent
{
    public List<UICommonRewardIcon_RecyclingScrollListItem> icons = [];

    /// <summary>As many as there is room for. Equal things are one icon with their sum.</summary>
    public void Show(IEnumerable<RewardItem>? rewards)
    {
        List<RewardItem> all = [.. (rewards ?? []).GroupBy(reward => (reward.TYPE, reward.ID)).Select(group => new RewardItem(group.Key.TYPE, group.Key.ID, group.Sum(reward => reward.VALUE)))];
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].sceneObject.active = i < all.Count;
            if (i < all.Count)
                icons[i].Set(all[i]);
        }
    }
}
