namespace Game.Features.Shop.Counter;

/// <summary>One thing in an offer, or a place that the buyer fills.</summary>
public sealed class UIShopProductCRMSubItem : SceneComponent
{
    Action? _onClicked_Plus;

    public UICommonRewardIcon_RecyclingScrollListItem icon = null!;
    public SceneObject _plusIcon = null!;

    /// <summary>Whatever the buyer chooses, this comes with it.</summary>
    public SceneObject _fixedIcon = null!;

    public void SetUI(RewardItem reward)
    {
        (icon.sceneObject.active, _plusIcon.active, _fixedIcon.active) = (true, false, false);
        icon.Set(reward);
    }

    public void SetFixed(int rewardID)
    {
        if (RewardTable.Instance.GetPackageItem(rewardID) is not [var first, ..])
            return;
        SetUI(first);
        _fixedIcon.active = true;
    }

    public void SetPlus(Action onClickedPlus)
    {
        _onClicked_Plus = onClickedPlus;
        (icon.sceneObject.active, _plusIcon.active, _fixedIcon.active) = (false, true, false);
    }

    public void OnClick_Plus() => _onClicked_Plus?.Invoke();
}
