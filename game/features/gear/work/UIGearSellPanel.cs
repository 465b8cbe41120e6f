namespace Game.Features.Gear.Work;

/// <summary>Turns gear that nobody needs into gold, or into coins for new options.</summary>
public sealed class UIGearSellPanel : UIPanelActivity
{
    readonly HashSet<long> _chosen = [];

    List<GearItem> _gears = [];

    public UIGearGrid _grid = null!;
    public UILabelHelper _count = null!, _gold = null!, _coins = null!;
    public SceneObject _sell = null!, _apart = null!;

    List<GearItem> Chosen => _gears.FindAll(gear => _chosen.Contains(gear.sn));

    public override void OnEnter()
    {
        base.OnEnter();
        _chosen.Clear();
        Refresh();
    }

    public override void Refresh()
    {
        _gears = [.. new[] { GearItemType.GLOVE, GearItemType.ARMOR }.SelectMany(GameItemManager.GetGearsForSell).Select(GameItemManager.GetGearItemFromSn).OfType<GearItem>()
            .OrderBy(gear => gear.Rarity).ThenBy(gear => gear.level).ThenBy(gear => gear.id)];
        _chosen.IntersectWith(_gears.Select(gear => gear.sn));
        _grid.Show(_gears, gear => _chosen.Contains(gear.sn), Toggle);
        ShowTotals();
    }

    public void OnClickCommon() => Add((int)Rarity.Common);

    public void OnClickBetter() => Add((int)Rarity.Common + 1);

    public void OnClickSuperior() => Add((int)Rarity.Superior);

    public void OnClickClear()
    {
        _chosen.Clear();
        Refresh();
    }

    public void OnClickSell() => GearCare.BeforeLosing(GearCheckType.Sell, Chosen, () =>
    {
        var gold = Chosen.Sum(gear => SponsorBenefits.SellPrice(gear, AccountDataManager.UserData?.PlayerVip));
        GameItemManager.instance.RequestGearSell([.. _chosen], () => AfterLoss(new(RewardTypes.REWARD_GOLD, 0, (int)gold)));
    });

    public void OnClickApart() => GearCare.BeforeLosing(GearCheckType.Dismantle, Chosen, () =>
    {
        var coins = Chosen.Sum(gear => SponsorBenefits.DismantleCoins(gear, AccountDataManager.UserData?.PlayerVip));
        GameItemService.GearDecomposition([.. _chosen], (result, _) =>
            GameItemManager.Told(() => AfterLoss(new(RewardTypes.REWARD_ITEM, ConsumeItemTable.Instance.GetOCointItemID, coins)))(result));
    });

    void AfterLoss(GameItemReward gain)
    {
        Sounds.Play("Global_UI_GearBreak");
        ToastCommonRewardIcon.Create([gain]).ShowCommonRewardIcon();
        if (!isGone && sceneObject.isShown)
            Refresh();
    }

    void Toggle(GearItem gear)
    {
        if (!_chosen.Remove(gear.sn))
            _chosen.Add(gear.sn);
        _grid.Refresh();
        ShowTotals();
    }

    /// <summary>All of a grade, or none of them if all were chosen.</summary>
    void Add(int rarity)
    {
        var all = _gears.Where(gear => gear.Rarity == rarity).Select(gear => gear.sn).ToList();
        if (all.Count == 0)
            "FeedbackToast_UnSelectGrade".ShowToast();
        if (all.TrueForAll(_chosen.Contains))
            _chosen.ExceptWith(all);
        else
            _chosen.UnionWith(all);
        _grid.Refresh();
        ShowTotals();
    }

    void ShowTotals()
    {
        var coins = Chosen.Sum(gear => SponsorBenefits.DismantleCoins(gear, AccountDataManager.UserData?.PlayerVip));
        _count.DoRefresh([_chosen.Count]);
        _gold.DoRefresh([Chosen.Sum(gear => SponsorBenefits.SellPrice(gear, AccountDataManager.UserData?.PlayerVip))]);
        _coins.DoRefresh([coins]);
        (_sell.active, _apart.active) = (_chosen.Count > 0, coins > 0);
    }
}
