namespace Game.Features.Shop.Offers;

/// <summary>What was put together, and its price.</summary>
public sealed class UICustomPackageDetailPopup : UIPopupActivity
{
    public const string POPUP_NAME = "CustomPackageDetailPopup";
    public static readonly IntentKey<int> INTENT_KEY_PRODUCT_ID = new();
    public static readonly IntentKey<List<int>> INTENT_KEY_PACKAGE_IDS = new();
    static readonly IntentKey<Action<List<int>>> INTENT_KEY_DO_BUY = new();

    List<int> _selectedPackageIds = [];
    Action<List<int>>? _doBuyItem;

    public UILabel title = null!;
    public UIArcadeRewardContainer _selectedItems = null!;
    public UIPriceItem price = null!;

    public static void Show(int productID, List<int> packageIDs, Action<List<int>>? doBuyItem) =>
        UIPopupUtil.ShowPopup(POPUP_NAME, new() { { INTENT_KEY_PRODUCT_ID, productID }, { INTENT_KEY_PACKAGE_IDS, packageIDs }, { INTENT_KEY_DO_BUY, doBuyItem } });

    public override void OnCreate(Intent it)
    {
        (_selectedPackageIds, _doBuyItem) = (it.Get(INTENT_KEY_PACKAGE_IDS) ?? [], it.Get(INTENT_KEY_DO_BUY));
        var row = CRMProductTable.Instance.GetCRMData(it.Get(INTENT_KEY_PRODUCT_ID))!;
        title.text = StringTable.Instance.GetItem(row.Name);
        _selectedItems.Set(_selectedPackageIds.SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? []));
        price.SetPrice(row);
    }

    /// <summary>It closes first: what comes is shown over the place where the player began.</summary>
    public void OnClick_Buy()
    {
        OnCancel();
        _doBuyItem?.Invoke(_selectedPackageIds);
    }
}
