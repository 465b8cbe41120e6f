namespace Game.Features.Boxes.Opening;

/// <summary>A reward: pressed, it tells what it is, and clicked, what else there is to say.</summary>
public sealed class UIRewardDetailViewButton : SceneComponent
{
    RewardItem? _reward;

    /// <summary>False where a click chooses it.</summary>
    public bool opensDetails = true;

    public void Set(RewardItem reward) => _reward = reward;

    public void OnClick()
    {
        if (opensDetails && _reward != null)
            UIPopupShortcut.ShowProductDetailInfoPopup(_reward.TYPE, _reward.ID);
    }

    /// <summary>Bound to press and release.</summary>
    public void OnPressButton(bool pressed)
    {
        if (!pressed)
            UIToolTipController.Hide();
        else if (_reward != null)
            UIToolTipController.Show(_reward.TYPE, _reward.ID, transform.position.X, transform.position.Y, transform.position.Z);
    }
}
