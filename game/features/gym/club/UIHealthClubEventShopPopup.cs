namespace Game.Features.Gym.Club;

/// <summary>What the store has of a machine: some levels at once. Part of the gold for the levels that the player had comes back.</summary>
public sealed class UIHealthClubEventShopPopup : UIPopupActivity
{
    public const string NAME = "HealthClubEventShopPopup";

    public static readonly IntentKey<UIHealthClubDetailPopup> INTENT_DETAILPOPUP = new();
    public static readonly IntentKey<SportingGoods> INTENT_GOODS_SERVERDATA = new();

    GymTrainingGoodsProductData? _goodsProductData;
    UIHealthClubDetailPopup? _detailPopup;

    public SimpleRenderTexture _machine = null!;
    public UILabel _name = null!, _type = null!;
    public UIChangeRow[] _rows = [];

    /// <summary>Gold that comes back, and gold that the same levels would cost.</summary>
    public UILabelHelper _refund = null!, _coinPrice = null!;
    public UIPriceItem _price = null!;

    public override void OnCreate(Intent it)
    {
        var goods = it.Get(INTENT_GOODS_SERVERDATA) ?? new() { goods_id = 1, goods_level = 1 };
        _detailPopup = it.Get(INTENT_DETAILPOPUP);
        _goodsProductData = GymTrainingGoodsProductTable.Instance.GetProductData(goods.goods_id, goods.goods_level);
        if (_goodsProductData is not { } product || GymTable.Instance.GetTrainingGoodsData(product.TrainingGoodsKind, product.TrainingGoodsLevel) is not { } granted)
            return;

        var now = GymTable.Instance.GetTrainingGoodsData(goods.goods_id, goods.goods_level);
        _machine.Attach(granted.GoodsProp);
        _name.text = StringTable.Instance.GetItem(granted.GoodsName);
        _type.text = StringTable.Instance.GetItem(granted.GoodsTypeDesc);
        Show(0, "Popup_Gym_Level", now?.Level, granted.Level);
        Show(1, "Popup_SportsGoodsDetail_SportsGoodsPower_Now", now?.TrainingPower, granted.TrainingPower);
        Show(2, "Popup_Gym_Most", now?.GoodsStatsCapacity[0], granted.GoodsStatsCapacity[0]);

        var refund = product.RefundValue.ElementAtOrDefault(goods.goods_level - 1);
        _refund.sceneObject.active = refund > 0;
        _refund.DoRefresh([refund]);
        _coinPrice.DoRefresh([Enumerable.Range(goods.goods_level + 1, granted.Level - goods.goods_level).Sum(level => GymTable.Instance.GetTrainingGoodsData(goods.goods_id, level)?.CostValue ?? 0)]);
        _price.SetStorePrice(product.productID);
    }

    public void OnClickBuyItem()
    {
        if (_goodsProductData is { } product)
            ShopService.RequestPurchaseShopProduct(product.productID, (result, _) =>
            {
                if (!result.isSuccess || isGone)
                    return;

                _detailPopup?.OnRefresh();
                OnCancel();
            }, packageID: 0, productCount: 0, repurchase: false, customPackIds: null);
    }

    void Show(int place, string text, double? now, double then) => _rows[place].Show(StringTable.Instance.GetItem(text), $"{now ?? 0:0}", $"{then:0}");
}
