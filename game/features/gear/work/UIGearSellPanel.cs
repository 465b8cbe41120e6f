namespace Game.Features.Gear.Work;

/// <summary>Turns gear that nobody needs into gold, or takes apart what has good options: that leaves coins for new ones.</summary>
public sealed class UIGearSellPanel : UIPanelActivity
{
    /// <summary>What the player can do with gear here.</summary>
    public enum eGearSellState
    {
        SELL = 0, DECOMPOSITION,
    }

    /// <summary>Opens with selling; else with taking apart.</summary>
    public static readonly IntentKey<bool> IS_SELL = new();

    /// <summary>Serials of gear that the player works on: it is not shown.</summary>
    public static readonly IntentKey<List<long>> INTENT_EXCEPT_GEARS = new();

    const string DISMANTLE_SOUND = "Global_UI_GearBreak";

    /// <summary>Seconds in which the sum counts up.</summary>
    const float ScoringSeconds = 0.5f;

    eGearSellState _menu;
    List<long> _exceptGearSNList = [];

    public UITabButton[] _menuButton = [];
    public UIGearManagePanel _scrollPanel = null!;
    public UILabelHelper _count = null!;
    public UISprite _money = null!;
    public UIScoringNaturalNumber scoringSellPrice = null!;
    public UISponsorBenefitTooltipOpener _sponsorTooltipOpener = null!;
    public SceneObject _hint = null!, _omegaMatObj = null!;
    public UICustomButton _btnSell = null!, _btnDismantle = null!;

    static PlayerVip? Sponsors => AccountDataManager.UserData?.PlayerVip;

    bool IsSelling => _menu == eGearSellState.SELL;

    public override void HandleContext(Intent it) =>
        (_menu, _exceptGearSNList) = (it.Contains(IS_SELL) && !it.Get(IS_SELL) ? eGearSellState.DECOMPOSITION : eGearSellState.SELL, it.Get(INTENT_EXCEPT_GEARS) ?? []);

    /// <summary>Who comes back finds the same tab, and what he works on is still left out.</summary>
    public override IBackup Backup() => new BackUpData(_menu, _exceptGearSNList);

    public override void Restore(IBackup? backup)
    {
        if (backup is not BackUpData data)
            return;

        (_menu, _exceptGearSNList) = (data.Menu, data.ExceptGears);
        OnEnter();
    }

    public override void OnEnter()
    {
        base.OnEnter();
        _menuButton[(int)eGearSellState.SELL].onTrigger = _ => OnClickLeftSell();
        _menuButton[(int)eGearSellState.DECOMPOSITION].onTrigger = _ => OnClickLeftDecomposition();
        SetMenu(_menu);
    }

    public override void Refresh()
    {
        if (_menu == eGearSellState.SELL)
            RefreshSellGearItems();
        else
            RefreshDismantleGearItems();
        OnChangeSellCost();
    }

    void RefreshSellGearItems() => _scrollPanel.RefreshSelection(GearFor(CheckSellPossible), OnChangeSellCost);

    /// <summary>Only good options leave anything.</summary>
    void RefreshDismantleGearItems() => _scrollPanel.RefreshSelection(GearFor(gear => CheckSellPossible(gear) && gear.Options.Exists(option => option?.IsMaxRarity == true)), OnChangeSellCost);

    bool CheckSellPossible(GearItem gear) => gear.Rarity != (int)Rarity.OmegaFusion && !_exceptGearSNList.Contains(gear.sn);

    /// <summary>The least valuable first.</summary>
    static List<GearItem> GearFor(Func<GearItem, bool> isPossible) =>
        [.. new[] { GearItemType.GLOVE, GearItemType.ARMOR }.SelectMany(GameItemManager.GetGearsForSell).Select(GameItemManager.GetGearItemFromSn).OfType<GearItem>()
            .Where(isPossible).OrderBy(gear => gear.Rarity).ThenBy(gear => gear.level).ThenBy(gear => gear.id)];

    public void OnClickLeftSell() => SetMenu(eGearSellState.SELL);

    public void OnClickLeftDecomposition() => SetMenu(eGearSellState.DECOMPOSITION);

    public void SetMenu(eGearSellState menu)
    {
        _menu = menu;
        for (var i = 0; i < _menuButton.Length; i++)
            _menuButton[i].isChecked = i == (int)menu;
        (_btnSell.sceneObject.active, _btnDismantle.sceneObject.active, _hint.active) = (IsSelling, !IsSelling, !IsSelling);
        _money.SetSprite(IsSelling ? "gold" : "Icon_Item_OptionCoin");
        _sponsorTooltipOpener.BenefitType = IsSelling ? eBenefitType.SellPriceUp : eBenefitType.DismantleUp;
        scoringSellPrice.Init();
        _scrollPanel.ResetPanel();
        Refresh();
    }

    public void OnClickClear() => _scrollPanel.ResetPanel();

    public void OnGearSell()
    {
        var gears = _scrollPanel.Selected;
        if (gears.Count == 0)
        {
            UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_GlovesSellFail_Title"), StringTable.Instance.GetItem("Popup_GlovesSellFail_Des_UnSelect"));
            return;
        }

        Sell(gears, gold => AfterLoss(new(RewardTypes.REWARD_GOLD, 0, gold)));
    }

    public void OnMultipleGearDecomposition()
    {
        var gears = _scrollPanel.Selected;
        GearCare.BeforeLosing(GearCheckType.Dismantle, gears, () => RequestDecomposition(gears, (int)Sum(gears)));
    }

    void RequestDecomposition(List<GearItem> decompositions, int coins) => GameItemService.GearDecomposition(decompositions.ConvertAll(gear => gear.sn), (result, found) => GameItemManager.Told(() =>
    {
        var coin = ConsumeItemTable.Instance.GetOCointItemID;
        AfterLoss(found is { Count: > 0 } ? null : new(RewardTypes.REWARD_ITEM, coin, coins));
        if (found is { Count: > 0 })
            UIPopupUtil.ShowPopup(UIDismantleUniqueRewardPopup.NAME, new() { { UIDismantleUniqueRewardPopup.INTENT_REWARD_LIST, [new(RewardTypes.REWARD_ITEM, coin, coins), .. found] } });
    })(result));

    /// <summary>Tells the price first, and asks once more before something goes that is good or that the player wanted to keep.</summary>
    /// <param name="onSold">Gets the gold.</param>
    public static void Sell(List<GearItem> gears, Action<int> onSold)
    {
        if (gears.Exists(gear => gear.NotMaterial))
            UIPopupUtil.ShowCommonPopupByStringID("Popup_GlovesSellReconfirm_Title", "Popup_GlovesSellReconfirm_Desc", eCommonPopupType.YES_NO, ShowPrice);
        else
            ShowPrice();

        void ShowPrice() => ShowGearSellPopup((int)gears.Sum(gear => SponsorBenefits.SellPrice(gear, Sponsors)), gold => OnMultipleGloveSell(gears, () => onSold(gold)));
    }

    static void OnMultipleGloveSell(List<GearItem> gears, Action onSold) => GearCare.BeforeLosing(GearCheckType.Sell, gears, () => RequestSell(gears, onSold));

    static void RequestSell(List<GearItem> gears, Action onSold) => GameItemManager.instance.RequestGearSell(gears.ConvertAll(gear => gear.sn), onSold);

    static void ShowGearSellPopup(int gold, Action<int> sell) => UIPopupUtil.ShowPopup("CommonCostPopup", new()
    {
        { UIPopupActivity.TITLE, StringTable.Instance.GetItem("Popup_GlovesSell_Title") }, { UICommonCostPopup.CONTENT, StringTable.Instance.GetItem("Popup_GlovesSell_Des") },
        { UICommonCostPopup.COST_BTN_NAME, StringTable.Instance.GetItem("Scene_GlovesSupervise_Button_Sell") }, { UICommonCostPopup.COST_TYPE, RewardTypes.REWARD_GOLD },
        { UICommonCostPopup.COST_VALUE, gold.ToString("n0", CultureInfo.CurrentCulture) }, { UICommonCostPopup.COST_BTN_CLICK, () => sell(gold) },
    });

    /// <summary>With what sponsors add.</summary>
    long Sum(List<GearItem> gears) => gears.Sum(gear => IsSelling ? SponsorBenefits.SellPrice(gear, Sponsors) : (long)SponsorBenefits.DismantleCoins(gear, Sponsors));

    /// <param name="gain">None where a popup tells of it.</param>
    void AfterLoss(GameItemReward? gain)
    {
        Sounds.Play(DISMANTLE_SOUND);
        if (gain != null)
            ToastCommonRewardIcon.Create([gain]).ShowCommonRewardIcon();
        if (!isGone && sceneObject.isShown)
            Refresh();
    }

    /// <summary>The counter runs to the new sum.</summary>
    void OnChangeSellCost()
    {
        var gears = _scrollPanel.Selected;
        var sum = Sum(gears);
        _count.DoRefresh([gears.Count]);
        scoringSellPrice.Play(sum, ScoringSeconds);
        _btnSell.isEnabled = _btnDismantle.isEnabled = sum > 0;
        _omegaMatObj.active = IsShowOmegaMatInfo(gears);
    }

    /// <summary>Materials for omega gloves may be inside.</summary>
    bool IsShowOmegaMatInfo(List<GearItem> gears) => !IsSelling && gears.Exists(gear => GearOptionChangeTable.Instance.GetGearDisMantleData(gear.id) != null);

    sealed record BackUpData(eGearSellState Menu, List<long> ExceptGears) : IBackup;
}

/// <summary>What was found in gear that was taken apart, beside the coins.</summary>
public sealed class UIDismantleUniqueRewardPopup : UIPopupActivity
{
    public const string NAME = "DismantleUniqueRewardPopup";

    public static readonly IntentKey<List<RewardItem>> INTENT_REWARD_LIST = new();

    public UIArcadeRewardContainer _grid = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(INTENT_REWARD_LIST) is { Count: > 0 } rewards)
            _grid.Set(ArrangeRewardList(rewards));
        else
            OnCancel();
    }

    public override void OnClose()
    {
    }

    /// <summary>One of each.</summary>
    static List<RewardItem> ArrangeRewardList(List<RewardItem> rewards) =>
        [.. rewards.GroupBy(reward => reward.ID).Select(same => new RewardItem(same.First().TYPE, same.Key, same.Sum(reward => reward.VALUE)))];
}
