namespace Game.Features.Shop.Counter;

/// <summary>Diamonds, gold or supplies for a player who is short of them where he stands, by the number of their list.</summary>
public sealed class UICommonInAppPopup : UIShelfPopup
{
    public const int Diamonds = 0, Gold = 1, Supplies = 2;

    public static readonly IntentKey<int> APP_ID = new();

    public UILabelHelper title = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        SetOnCancel(it);
        var list = it.Get(APP_ID);
        title.SetTextWithId(list == Diamonds ? "Popup_CashProductList_Title" : "Popup_GoldProductList_Title");
        Show(ShelfOf(list));
    }

    public void OnWithdrawal() => ZyvKitClient.OpenWithdraw();

    internal static ShopCategory ShelfOf(int list) => list switch { Diamonds => ShopCategory.CASH, Gold => ShopCategory.GOLD, _ => ShopCategory.OTHER };
}
