namespace Game.Features.Gym.Club;

/// <summary>One machine: what it trains, what its next level is good for, and how it gets whole at once.</summary>
public sealed class UIHealthClubDetailPopup : UIPopupActivity
{
    public static readonly IntentKey<SportingGoods> SPORTING_GOODS = new();
    public static readonly IntentKey<Action> ON_CHANGED = new();

    SportingGoods sportingGoodsData = null!;
    Action? _changed;

    public UISprite icon = null!;
    public UILabel helatName = null!, desc = null!, labelType = null!;

    /// <summary>Until it is whole again.</summary>
    public UIRemainTime labelRepairTime = null!;
    public UIChangeRow[] _rows = [];
    public SceneObject objRepairBtn = null!;
    public UILabelHelper labelRepairCost = null!;
    public UIPriceItem objGradeUpBtn = null!, objOpenBtn = null!;
    public SaleEventObjectController discountUpgradeUI = null!;

    /// <summary>Leads to what the store has of this machine.</summary>
    public SceneObject _eventButton = null!;

    /// <summary>The server sends all machines anew after each change.</summary>
    SportingGoods Goods => HealthClubManager.instance.GetGoods(sportingGoodsData.goods_id) ?? sportingGoodsData;

    public override void OnCreate(Intent it)
    {
        sportingGoodsData = it.Get(SPORTING_GOODS) ?? new() { goods_id = 1, goods_level = 1, durability = 100 };
        _changed = it.Get(ON_CHANGED);
        OnRefreshUI();
    }

    public override void OnClose()
    {
    }

    public void OnGradeUp()
    {
        if (Next(Goods) is { } next)
            ResourceShortage.CheckSoftCurrency(PriceOf(next), () => Buy(isCash: false), () => Buy(isCash: true));

        void Buy(bool isCash) => HealthClubManager.instance.OnRequestGradeUp(Goods, isCash, After);
    }

    public void OnRepair() => ResourceShortage.CheckHardCurrency(HealthClubManager.CalFixGoodsPrice(Goods),
        () => HealthClubManager.instance.OnRequestRepair([sportingGoodsData.goods_id], isAd: false, After));

    public void OnClickCashGoods() => UIPopupUtil.ShowPopup(UIHealthClubEventShopPopup.NAME, new()
    {
        { UIHealthClubEventShopPopup.INTENT_GOODS_SERVERDATA, Goods }, { UIHealthClubEventShopPopup.INTENT_DETAILPOPUP, this },
    });

    /// <summary>The machine has changed.</summary>
    public override void OnRefresh() => HealthClubManager.instance.OnRequestGymInfo(After);

    static int PriceOf(TrainingGoodsData row) => ShopManager.SalePrice(SaleEvent_Type.Gym_Goods, row.CostValue);

    static TrainingGoodsData? Next(SportingGoods goods) => GymTable.Instance.GetTrainingGoodsData(goods.goods_id, goods.goods_level + 1);

    /// <summary>So much of its worth a broken machine keeps.</summary>
    static float Broken => (float)ConstantTable.Instance[ConstantsType.BreakdownSportsGoodsTrainingHandler];

    protected override void Created()
    {
        base.Created();
        labelRepairTime.Updated += () =>
        {
            labelRepairCost.DoRefresh([HealthClubManager.CalFixGoodsPrice(Goods)]);

            // Nobody pays for the last moments.
            objRepairBtn.active = Goods.EndOfRepair - CommonUtil.UTCNow > TimeSpan.FromSeconds(5);
        };
        labelRepairTime.Finished += OnRefreshUI;
    }

    void After()
    {
        if (!isGone)
            OnRefreshUI();
        _changed?.Invoke();
    }

    void OnRefreshUI()
    {
        var (goods, next) = (Goods, Next(Goods));
        var now = GymTable.Instance.GetTrainingGoodsData(goods.goods_id, goods.goods_level);
        var row = now ?? next!;
        icon.SetSprite(row.ImageSmall);
        helatName.text = StringTable.Instance.GetItem(row.GoodsName);
        desc.text = StringTable.Instance.GetItem(row.GoodsDesc);
        var isBroken = goods is { goods_level: > 0, durability: 0 };
        (labelType.sceneObject.active, labelRepairTime.sceneObject.active) = (!isBroken, isBroken);
        labelType.text = StringTable.Instance.GetItem(now == null ? "Popup_SportsGoodsDetail_SportsGoodsPower_NotReady" : row.GoodsTypeDesc);
        if (isBroken)
            labelRepairTime.Set(goods.EndOfRepair);

        Show(0, "Popup_Gym_Level", now?.Level ?? 0, next?.Level);
        Show(1, $"Popup_SportsGoodsDetail_SportsGoodsPower_{(isBroken ? "Broken" : "Now")}", (int)((now?.TrainingPower ?? 0) * (isBroken ? Broken : 1)), (int?)next?.TrainingPower);
        Show(2, "Popup_Gym_Most", now?.GoodsStatsCapacity[0] ?? 0, next?.GoodsStatsCapacity[0]);

        objRepairBtn.active = isBroken;
        labelRepairCost.DoRefresh([HealthClubManager.CalFixGoodsPrice(goods)]);
        (objGradeUpBtn.sceneObject.active, objOpenBtn.sceneObject.active) = (now != null && next != null, now == null);
        _eventButton.active = !isBroken && HealthClubManager.instance.canProductCashSell && GymTrainingGoodsProductTable.Instance.GetProductData(goods.goods_id, goods.goods_level) != null;
        if (next == null)
            return;

        (now == null ? objOpenBtn : objGradeUpBtn).SetPrice(next.CostKind, PriceOf(next));
        discountUpgradeUI.SetCost(next.CostValue);
    }

    void Show(int place, string text, int now, int? next) => _rows[place].Show(StringTable.Instance.GetItem(text), $"{now}", $"{next ?? now}");
}
