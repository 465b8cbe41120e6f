namespace Game.Features.Shop.Counter;

/// <summary>Asks before a small button spends anything.</summary>
public sealed class UIPurchaseInAppPopup : UIInAppItemPopup
{
    public const string NAME = "PurchaseInAppPopup";

    public UILabel labelDesc = null!;

    public static void Show(UIShopProductBase item) => UIPopupUtil.ShowPopup(NAME, new() { { ITEM_DATA, item } });

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        labelDesc.text = itemData.Goods.desc;
    }

    public override void OnOK()
    {
        base.OnOK();
        itemData.OrNull()?.OnClickBuyItem();
    }
}
