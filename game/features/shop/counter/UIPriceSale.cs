namespace Game.Features.Shop.Counter;

/// <summary>Says by a price how much cheaper something is than by itself.</summary>
public sealed class UIPriceSale : SceneComponent
{
    public SceneObject _root = null!;
    public UILabelHelper _saleValue = null!;

    /// <param name="rate">Percent; 0 hides it.</param>
    public void SetSale(int rate)
    {
        _root.active = rate > 0;
        _saleValue.DoRefresh([rate]);
    }
}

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

/// <summary>What is in an offer, side by side. Equal things are one icon with their sum.</summary>
public sealed class UIShopProductCRMSubItems : SceneComponent
{
    public List<UIShopProductCRMSubItem> _items = [];

    public void Set(UIShopProductData goods, Action onclickedPlus)
    {
        List<RewardItem> rewards =
            [.. (goods.rewards ?? []).GroupBy(reward => (reward.TYPE, reward.ID)).Select(group => new RewardItem(group.Key.TYPE, group.Key.ID, group.Sum(reward => reward.VALUE)))];
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].sceneObject.active = i < rewards.Count + goods.choices;
            if (i < rewards.Count)
                _items[i].SetUI(rewards[i]);
            else
                _items[i].SetPlus(onclickedPlus);
        }
    }
}
