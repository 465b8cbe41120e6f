namespace Game.Features.Shop.Counter;

/// <summary>Asks before a small button spends anything, and before a friend gets something.</summary>
public sealed class UIPurchaseInAppPopup : UIInAppItemPopup
{
    public const string NAME = "PurchaseInAppPopup";

    public static readonly IntentKey<GameFriendInfo> FRIEND = new();
    public static readonly IntentKey<Action> PURCHASE_CALLBACK = new();

    long? friendMemberIdx;
    string _friendName = "";
    Action? purchaseCallback;

    public UILabel labelDesc = null!;

    public static void Show(UIShopProductBase item) => UIPopupUtil.ShowPopup(NAME, new() { { ITEM_DATA, item } });

    /// <param name="onGiven">Called when it is on its way.</param>
    public static void ShowGift(UIShopProductBase item, GameFriendInfo friend, Action onGiven) =>
        UIPopupUtil.ShowPopup(NAME, new() { { ITEM_DATA, item }, { FRIEND, friend }, { PURCHASE_CALLBACK, onGiven } });

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        purchaseCallback = it.Get(PURCHASE_CALLBACK);
        var friend = it.Get(FRIEND);
        (friendMemberIdx, _friendName) = (friend?.friend_member_idx, friend?.friend_membername ?? "");
        labelDesc.text = friendMemberIdx == null ? itemData.Goods.desc : StringTable.Instance.Format("Shop_Gift_For", _friendName) ?? "";
    }

    public override void OnOK()
    {
        base.OnOK();
        if (itemData.OrNull() is not { } item)
            return;
        if (friendMemberIdx is { } friend)
            Give(item, friend);
        else
            item.OnClickBuyItem();
    }

    void Give(UIShopProductBase item, long friend)
    {
        if (item.CanPay(item.productInfo.Amount))
            ShopService.RequestGiftShopProduct(item.productId, friend, () =>
            {
                "Shop_Gift_Sent".ShowToast(Toast.eBgColorType.Blue, _friendName);
                purchaseCallback?.Invoke();
            });
    }
}
