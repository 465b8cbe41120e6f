namespace Game.Features.Boxes.Opening;

/// <summary>A reward: pressed, it tells what it is.</summary>
public sealed class UIRewardDetailViewButton : SceneComponent
{
    RewardItem? _reward;

    public void Set(RewardItem reward) => _reward = reward;

    /// <summary>Bound to press and release.</summary>
    public void OnPress(bool pressed)
    {
        if (!pressed)
            UIToolTipController.Hide();
        else if (_reward != null)
            UIToolTipController.Show(_reward.TYPE, _reward.ID, transform.position.X, transform.position.Y, transform.position.Z);
    }
}
