namespace Game.Features.Shop.Counter;

/// <summary>A group of shelves: one of them shows, and a row of buttons leads to the others.</summary>
public sealed class UIShopTab : SceneComponent
{
    readonly List<UIShopSubTabButton> _subTabButtonList = [];

    public UIGrid _subTabPanel = null!;
    public UILabelHelper shelfName = null!;
    public UIShopOrder shelf = null!;
    public ScrollView scrollView = null!;

    /// <summary>What the player has of the shelf's own coin.</summary>
    public UIPriceItem purse = null!;

    /// <summary>A shelf that stands alone needs no button.</summary>
    public void CreateSubTab(List<ShopOrderData> orderDataList, Action<ShopCategory> onClick)
    {
        _subTabButtonList.ForEach(button => button.sceneObject.Destroy());
        _subTabButtonList.Clear();
        foreach (var (place, row) in (orderDataList.Count > 1 ? orderDataList : []).Index())
        {
            var button = _subTabPanel.transform.AttatchObject<UIShopSubTabButton>($"prefabs/ui/uiitems/{UIShopSubTabButton.PREFAB_NAME}")!;
            button.SetCategory(row, place, onClick);
            _subTabButtonList.Add(button);
        }
        _subTabPanel.Reposition();
    }

    public void SelectedSubTabButton(ShopOrderData row)
    {
        shelfName.SetTextWithId(row.GroupName);
        _subTabButtonList.ForEach(button => button.TAB_BUTTON.isChecked = button.CATEGORY == row.gearItemType);
    }

    public IReadOnlyList<UIShopProductBase> Fill(ShopCategory category, ShopManager.ShopProductInfo products)
    {
        shelf.CreateCategory(category, products);
        scrollView.ResetPosition();
        CountCoins();
        return shelf.ProductList;
    }

    public void CountCoins()
    {
        var coin = CoinShelves.CoinOf(shelf.CategoryType);
        purse.sceneObject.active = coin != 0;
        purse.SetPrice(coin, QuorinsInventory.GetItemCount(coin));
    }
}
