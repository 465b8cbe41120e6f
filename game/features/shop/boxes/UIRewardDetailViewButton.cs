namespace Game.Features.Shop;

/// <summary>A reward out of a box: pressed, it tells what it is.</summary>
public sealed class UIRewardDetailViewButton : SceneComponent
{
    GameItemReward? _reward;

    public void Set(GameItemReward reward) => _reward = reward;

    /// <summary>Bound to press and release.</summary>
    public void OnPress(bool pressed)
    {
        if (!pressed)
            UIToolTipController.Hide();
        else if (_reward != null)
            UIToolTipController.Show(_reward.TYPE, _reward.ID, transform.position.X, transform.position.Y, transform.position.Z);
    }
}
