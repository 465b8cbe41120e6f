namespace QuorinsKit;

/// <summary>The counts of the inventory screen.</summary>
public sealed partial class QuorinsInventory
{
    readonly Dictionary<int, CatalogItemView> catalogItems = [];

    /// <summary>A count changed: the entry, and whether it wants a mark (true), loses it (false) or keeps what it has.</summary>
    public event Action<CatalogItemView, bool?>? CatalogChanged;

    public CatalogItemView? GetCatalog(int itemId) => catalogItems.GetValueOrDefault(itemId);

    public IReadOnlyDictionary<int, CatalogItemView> GetCatalogDictionary() => catalogItems;

    /// <summary>Tickets come and go with any answer. What the login tells is no news.</summary>
    public static void ReadAnswer(JsonData answer)
    {
        foreach (var view in answer.ToObject<List<CatalogItemView>>("USER_CATALOG_ITEM_VIEW_LIST") ?? [])
            Instance.RefreshCatalog(view, isNew: Instance.initialized);
    }

    public void SetCatalog(IEnumerable<CatalogItemView?>? views)
    {
        foreach (var view in views ?? [])
        {
            if (view != null)
                catalogItems[view.ItemId] = view;
        }
    }

    /// <summary>Only what was not there before gets a mark, and what is used up loses it.</summary>
    public void RefreshCatalog(CatalogItemView? view, bool isNew)
    {
        if (view == null)
            return;

        var hadNone = catalogItems.GetValueOrDefault(view.ItemId) is not { ItemValue: > 0 };
        catalogItems[view.ItemId] = view;
        CatalogChanged?.Invoke(view, !isNew ? null : view.ItemValue == 0 ? false : hadNone ? true : null);
    }

    static CatalogItemView CatalogOf(GameItem item) => new()
    {
        CatalogItemType = CatalogItemType.ConsumeItem,
        ItemId = item.id,
        ItemValue = CountOf(item),
    };
}
