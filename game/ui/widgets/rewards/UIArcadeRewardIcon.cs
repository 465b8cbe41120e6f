namespace Game.UI.Widgets.Rewards;

/// <summary>One reward of a row, which may come by itself.</summary>
public sealed class UIArcadeRewardIcon : SceneComponent
{
    /// <summary>Seconds in which it grows.</summary>
    const float Growth = 0.22f;

    public UICommonRewardIcon_RecyclingScrollListItem rewardItem => sceneObject.Get<UICommonRewardIcon_RecyclingScrollListItem>()!;

    public void Set(RewardItem reward)
    {
        Tweens.KillAll(transform);
        transform.localScale = Vector3.One;
        rewardItem.Set(reward);
    }

    /// <param name="delay">Seconds until it comes.</param>
    public void Play(float delay)
    {
        Tweens.KillAll(transform);
        transform.localScale = Vector3.Zero;
        var way = Tweens.Scale(transform, Vector3.One, Growth);
        (way.delay, way.ease) = (delay, KeyCurve.Parse("out back"));
    }
}
