namespace Game.Features.Shop.Counter;

/// <summary>One thing in an offer, or a place that the buyer fills.</summary>
public sealed class UIShopProductCRMSubItem : SceneComponent
{
    Action? _onClicked_Plus;

    public UICommonRewardIcon_RecyclingScrollListItem icon = null!;
    public SceneObject _plusIcon = null!;

    public void SetUI(RewardItem reward)
    {
        (icon.sceneObject.active, _plusIcon.active) = (true, false);
        icon.Set(reward);
    }

    public void SetPlus(Action onClickedPlus)
    {
        _onClicked_Plus = onClickedPlus;
        (icon.sceneObject.active, _plusIcon.active) = (false, true);
    }

    public void OnClick_Plus() => _onClicked_Plus?.Invoke();
}
