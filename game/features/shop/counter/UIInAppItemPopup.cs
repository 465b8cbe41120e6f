namespace Game.Features.Shop.Counter;

/// <summary>One thing of the shop with its price, before it is paid.</summary>
public abstract class UIInAppItemPopup : UIPopupActivity
{
    public static readonly IntentKey<UIShopProductBase> ITEM_DATA = new();

    public UISprite itemSprite = null!;
    public UILabelHelper itemName = null!, amount = null!;
    public UIPriceItem price = null!;

    protected UIShopProductBase itemData { get; private set; } = null!;

    public override void OnCreate(Intent it)
    {
        itemData = it.Get(ITEM_DATA)!;
        UpdateItemData(itemData.Goods);
        itemData.ShowPrice(price);
    }

    void UpdateItemData(UIShopProductData goods)
    {
        itemSprite.SetSprite(goods.icon);
        itemName.SetTextWithId(goods.name);
        amount.DoRefresh([goods.count]);
        amount.sceneObject.active = goods.count > 0;
    }
}
