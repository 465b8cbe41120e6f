namespace Game.UI.Widgets.Rewards;

/// <summary>Some rewards side by side, each of which explains itself.</summary>
public sealed class UIArcadeRewardContainer : SceneComponent
{
    /// <summary>Seconds before the first icon comes, between two of them, and in which one grows.</summary>
    const float delayStart = 0.3f, delayTerm = 0.18f, Growth = 0.22f;

    public List<UICommonRewardIcon_RecyclingScrollListItem> icons = [];

    /// <summary>As many as there is room for. Equal things are one icon with their sum.</summary>
    public void Set(IEnumerable<RewardItem>? rewards)
    {
        List<RewardItem> all = [.. (rewards ?? []).GroupBy(reward => (reward.TYPE, reward.ID)).Select(group => new RewardItem(group.Key.TYPE, group.Key.ID, group.Sum(reward => reward.VALUE)))];
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].sceneObject.active = i < all.Count;
            if (i < all.Count)
                icons[i].Set(all[i]);
        }
    }

    /// <summary>Something was won: the icons come one after another.</summary>
    public void Play()
    {
        for (var i = 0; i < icons.Count && icons[i].sceneObject.active; i++)
        {
            var icon = icons[i].transform;
            Tweens.KillAll(icon);
            icon.localScale = Vector3.Zero;
            var way = Tweens.Scale(icon, Vector3.One, Growth);
            (way.delay, way.ease) = (delayStart + (i * delayTerm), KeyCurve.Parse("out back"));
        }
    }
}
