namespace Game.Features.Gym.Club;

/// <summary>One machine: what it trains, what its next level is good for, and how it gets whole at once.</summary>
public sealed class UIHealthClubDetailPopup : UIPopupActivity
{
    public static readonly IntentKey<SportingGoods> SPORTING_GOODS = new();
    public static readonly IntentKey<UIHealthClubPanel> MAIN_PANEL = new();

    /// <summary>The coach has sent the player: so many purchases lead from one machine to the next, and then the window closes.</summary>
    static readonly IntentKey<int> PURCHASES = new();

    const int Advised = 3;

    int _purchases;

    SportingGoods sportingGoodsData = null!;
    UIHealthClubPanel? mainPanel;

    /// <summary>The machine itself, as it stands in the hall.</summary>
    public SimpleRenderTexture render = null!;
    public UISprite icon = null!;

    /// <summary>It has become better.</summary>
    public SceneObject _goodsGradeUp = null!;
    public UILabel helatName = null!, desc = null!;

    /// <summary>Beside which machines it trains more.</summary>
    public UILabel together = null!;

    /// <summary>What kind of machine it is, and whether it is the player's.</summary>
    public UILabel labelType = null!, labelState = null!;

    /// <summary>Nothing can make it better.</summary>
    public SceneObject objMaxLabel = null!;

    /// <summary>Until it is whole again.</summary>
    public UIRemainTime labelRepairTime = null!;
    public UIChangeRow[] _rows = [];
    public UIPriceItem objRepairBtn = null!, objGradeUpBtn = null!, objOpenBtn = null!;
    public SaleEventObjectController discountUpgradeUI = null!;

    /// <summary>Leads to what the store has of this machine.</summary>
    public SceneObject _eventButton = null!;

    /// <summary>The server sends all machines anew after each change.</summary>
    SportingGoods Goods => HealthClubManager.instance.GetGoods(sportingGoodsData.goods_id) ?? sportingGoodsData;

    public static void Advise(SportingGoods machine, UIHealthClubPanel panel) =>
        UIPopupUtil.ShowPopup("HealthClubDetailPopup", new() { { SPORTING_GOODS, machine }, { MAIN_PANEL, panel }, { PURCHASES, Advised } });

    public override void OnCreate(Intent it)
    {
        _purchases = it.Get(PURCHASES);
        sportingGoodsData = it.Get(SPORTING_GOODS) ?? new() { goods_id = 1, goods_level = 1, durability = 100 };
        mainPanel = it.Get(MAIN_PANEL);
        OnRefreshUI();
    }

    /// <summary>The first one of its kind.</summary>
    public void OnOpenGoods() => Buy(HealthClubManager.instance.OnRequestBuyGoods);

    public void OnGradeUp() => Buy(HealthClubManager.instance.OnRequestGradeUp);

    public void OnRepair() => ResourceShortage.CheckHardCurrency(HealthClubManager.CalFixGoodsPrice(Goods),
        () => HealthClubManager.instance.OnRequestRepair([sportingGoodsData.goods_id], isAd: false, After));

    public void OnClickCashGoods() => UIPopupUtil.ShowPopup(UIHealthClubEventShopPopup.NAME, new()
    {
        { UIHealthClubEventShopPopup.INTENT_GOODS_SERVERDATA, Goods }, { UIHealthClubEventShopPopup.INTENT_DETAILPOPUP, this },
    });

    /// <summary>The machine has changed.</summary>
    public override void OnRefresh() => HealthClubManager.instance.OnRequestGymInfo(After);

    static int PriceOf(TrainingGoodsData row) => ShopManager.SalePrice(SaleEvent_Type.Gym_Goods, row.CostValue);

    TrainingGoodsData? trainingGoodsData => GymTable.Instance.GetTrainingGoodsData(Goods.goods_id, Goods.goods_level);

    /// <summary>Its next level; none at the top.</summary>
    TrainingGoodsData? costTrainingGoodsData => GymTable.Instance.GetTrainingGoodsData(Goods.goods_id, Goods.goods_level + 1);

    /// <summary>So much of its worth a broken machine keeps.</summary>
    static float Broken => (float)ConstantTable.Instance[ConstantsType.BreakdownSportsGoodsTrainingHandler];

    protected override void Created()
    {
        base.Created();
        labelRepairTime.Updated += () =>
        {
            objRepairBtn.SetPrice(RewardTypes.REWARD_CASH, HealthClubManager.CalFixGoodsPrice(Goods));

            // Nobody pays for the last moments.
            objRepairBtn.sceneObject.active = Goods.EndOfRepair - CommonUtil.UTCNow > TimeSpan.FromSeconds(5);
        };
        labelRepairTime.Finished += After;
        discountUpgradeUI.Finished += OnRefreshUI;
    }

    void After()
    {
        if (!isGone)
            OnRefreshUI();
        if (mainPanel.OrNull() is not { } panel)
            return;

        panel.Refresh();
        panel.ShowWork(Goods);
    }

    void Buy(Action<int, bool, Action> request)
    {
        if (costTrainingGoodsData is { } next)
            ResourceShortage.CheckSoftCurrency(PriceOf(next), () => request(Goods.goods_id, false, GoodsGradeUp), () => request(Goods.goods_id, true, GoodsGradeUp));
    }

    void GoodsGradeUp()
    {
        Sounds.Play("Global_UI_Costume_Equip");
        After();
        if (isGone)
            return;

        _goodsGradeUp.active = false;
        _goodsGradeUp.active = true;
        if (_purchases == 0)
            return;

        if (--_purchases > 0 && HealthClubManager.instance.NextMachine is { } next)
        {
            sportingGoodsData = next;
            OnRefreshUI();
        }
        else
            OnCancel();
    }

    void OnRefreshUI()
    {
        var (goods, now, next) = (Goods, trainingGoodsData, costTrainingGoodsData);
        var (isBuy, isBroken, row) = (now != null, HealthClubManager.IsNeedFix(goods), now ?? next!);
        render.Attach(isBroken ? row.GoodsPropBroken : row.GoodsProp);
        icon.SetSprite(row.ImageBig);
        helatName.SetTextWithId(row.GoodsName);
        desc.SetTextWithId(row.GoodsDesc);
        together.text = string.Join('\n',
            GymTable.Instance.SportsGoodsSynergy.Where(one => one.SynergyTarget.Contains(goods.goods_id)).Select(one => StringTable.Instance.GetItem(one.SynergyApplicationGuide)));
        labelType.SetTextWithId(row.GoodsTypeDesc);
        (labelState.sceneObject.active, labelRepairTime.sceneObject.active, objMaxLabel.active) = (!isBroken, isBroken, next == null);
        labelState.SetTextWithId(isBuy ? "Popup_SportsGoodsDetail_SportsGoodsPower_Ready" : "Popup_SportsGoodsDetail_SportsGoodsPower_NotReady");
        if (isBroken)
            labelRepairTime.Set(goods.EndOfRepair);

        Show(0, "Popup_Gym_Level", now?.Level ?? 0, next?.Level);
        Show(1, $"Popup_SportsGoodsDetail_SportsGoodsPower_{(isBroken ? "Broken" : "Now")}", (int)((now?.TrainingPower ?? 0) * (isBroken ? Broken : 1)), (int?)next?.TrainingPower);
        Show(2, "Popup_Gym_Most", now?.GoodsStatsCapacity[0] ?? 0, next?.GoodsStatsCapacity[0]);
        UpdateSaleUI(isBuy, isBroken);
    }

    /// <summary>What can be paid for now, and what the sale takes off.</summary>
    void UpdateSaleUI(bool isBuy, bool isBroken)
    {
        objRepairBtn.sceneObject.active = isBroken;
        objRepairBtn.SetPrice(RewardTypes.REWARD_CASH, HealthClubManager.CalFixGoodsPrice(Goods));
        (objGradeUpBtn.sceneObject.active, objOpenBtn.sceneObject.active) = (isBuy && costTrainingGoodsData != null, !isBuy);
        discountUpgradeUI.sceneObject.active = costTrainingGoodsData != null;
        _eventButton.active = !isBroken && HealthClubManager.instance.canProductCashSell && GymTrainingGoodsProductTable.Instance.GetProductData(Goods.goods_id, Goods.goods_level) != null;
        if (costTrainingGoodsData is not { } next)
            return;

        (isBuy ? objGradeUpBtn : objOpenBtn).SetPrice(next.CostKind, PriceOf(next));
        discountUpgradeUI.SetCost(next.CostValue);
    }

    void Show(int place, string text, int now, int? next) => _rows[place].Show(StringTable.Instance.GetItem(text), $"{now}", $"{next ?? now}");
}
