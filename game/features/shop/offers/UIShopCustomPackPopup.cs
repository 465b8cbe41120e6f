namespace Game.Features.Shop.Offers;

/// <summary>A package that the buyer puts together: of each row he chooses one thing. Then he sees all of it once more, and buys.</summary>
public sealed class UIShopCustomPackPopup : UIPopupActivity
{
    public const string POPUP_NAME = "ShopCustomPackPopup";
    public static readonly IntentKey<int> INTENT_KEY_PRODUCT_ID = new();
    public static readonly IntentKey<Action<List<int>>> INTENT_KEY_DO_BUY = new();

    int _productId;
    Action<List<int>>? _doBuyItem;

    public UILabel title = null!;
    public List<UIShopCustomPackListItem> _scrollViewListItems = [];
    public UIPriceItem price = null!;

    /// <param name="doBuyItem">Gets the chosen packages, in the order of the rows.</param>
    public static void Show(int productID, Action<List<int>> doBuyItem) => UIPopupUtil.ShowPopup(POPUP_NAME, new() { { INTENT_KEY_PRODUCT_ID, productID }, { INTENT_KEY_DO_BUY, doBuyItem } });

    public override void OnCreate(Intent it)
    {
        (_productId, _doBuyItem) = (it.Get(INTENT_KEY_PRODUCT_ID), it.Get(INTENT_KEY_DO_BUY));
        var row = CRMProductTable.Instance.GetCRMData(_productId)!;
        title.text = StringTable.Instance.GetItem(row.Name);
        var choices = OfferContents.ChoicesOf(row);
        for (var i = 0; i < _scrollViewListItems.Count; i++)
            _scrollViewListItems[i].Set(i < choices.Count ? choices[i] : []);
        price.SetPrice(row);
    }

    public override void OnClose()
    {
    }

    public void OnClick_Buy()
    {
        var items = _scrollViewListItems.FindAll(item => item.sceneObject.active);
        if (items.Exists(item => item.SELECTED_INDEX == null))
            Toast.Create(StringTable.Instance.GetItem("Toast_Shop_CustomPackage_Require_Registration"), Toast.eBgColorType.Gray).Show();
        else
            UICustomPackageDetailPopup.Show(_productId, [.. items.Select(item => item.SELECTED_INDEX!.Value)], _doBuyItem);
    }
}

/// <summary>A row of packages of which one is taken. A single one is taken already.</summary>
public sealed class UIShopCustomPackListItem : SceneComponent
{
    public List<UICommonRewardIcon_ScrollListItem> icons = [];
    public UILabel _selectedItem = null!;

    /// <summary>The package that is chosen; none before that.</summary>
    [Runtime] public int? SELECTED_INDEX { get; private set; }

    /// <param name="rewards">None hides the row.</param>
    public void Set(List<int> rewards)
    {
        SELECTED_INDEX = null;
        sceneObject.active = rewards.Count > 0;
        _selectedItem.text = StringTable.Instance.GetItem("Offer_Choose_One");
        for (var i = 0; i < icons.Count; i++)
        {
            icons[i].sceneObject.active = i < rewards.Count;
            if (i >= rewards.Count)
                continue;
            icons[i].SetPackage(rewards[i]);
            icons[i].OnClick_SelectEvent = OnEvent_ItemSelect;
        }
        if (rewards.Count == 1)
            OnEvent_ItemSelect(rewards[0]);
    }

    /// <summary>False when it is chosen already: a second press tells what it is.</summary>
    bool OnEvent_ItemSelect(int package)
    {
        if (SELECTED_INDEX == package)
            return false;
        SELECTED_INDEX = package;
        icons.ForEach(icon => icon.SetSelecedImage(package));
        _selectedItem.text = string.Join(", ", (RewardTable.Instance.GetPackageItem(package) ?? []).Select(OfferContents.Describe));
        return true;
    }
}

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

    public override void OnClose()
    {
    }

    /// <summary>It closes first: what comes is shown over the place where the player began.</summary>
    public void OnClick_Buy()
    {
        OnCancel();
        _doBuyItem?.Invoke(_selectedPackageIds);
    }
}
