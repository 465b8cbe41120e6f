namespace Game.Features.Shop.Counter;

/// <summary>Leads to one shelf of a group.</summary>
public sealed class UIShopSubTabButton : SceneComponent
{
    public const string PREFAB_NAME = "ShopTabButton_small";

    public UITabButton TAB_BUTTON = null!;

    [Runtime] public ShopCategory CATEGORY { get; private set; }

    /// <param name="place">Among the shelves of its group, from 0.</param>
    public void SetCategory(ShopOrderData row, int place, Action<ShopCategory> onClick)
    {
        CATEGORY = row.gearItemType;
        sceneObject.name = $"{place:00}_{CATEGORY}";
        TAB_BUTTON.SetButtonText(StringTable.Instance.GetItem(row.GroupName));
        UIShopTabButton.Trace(TAB_BUTTON, CATEGORY, onClick, place + 1);
    }
}
