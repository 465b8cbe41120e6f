namespace Game.Features.Gym.Club;

/// <summary>A place in the row of machines: locked, free, or taken by a machine that trains one of its stats.</summary>
public sealed class UITrainingSlot : SceneComponent
{
    /// <summary>Heard when a machine comes, and when it goes.</summary>
    public string sndEnquip = "", sndUnEnquip = "";

    /// <summary>Where the machine stands.</summary>
    public SceneObject spwan = null!;

    /// <summary>Seen while the place could take the chosen machine.</summary>
    public UIHealthClubNavigation navigation = null!;
    public SceneObject objLock = null!, objChangeBtn = null!, _free = null!;
    public UILabel labelChangeBtnText = null!, labelUnLockPriceText = null!;

    /// <summary>Its number, from 1.</summary>
    [Runtime] public int slotIdx { get; set; }

    [Runtime] public UIHealthClubItem? goodsItem { get; private set; }

    /// <summary>The stat that is trained, by its place among those of the machine.</summary>
    [Runtime] public int statChangeIdx { get; private set; }

    public UIHealthClubPanel mainPanel => field ??= sceneObject.GetAbove<UIHealthClubPanel>()!;

    public bool IsUnlock => HealthClubManager.instance.DicOpenSlot.GetValueOrDefault(slotIdx) is { IsUnlock: true };

    public StatType? GetCurStatType() => goodsItem?.curTrainingGoodsData?.GoodsStats.ElementAtOrDefault(statChangeIdx);

    /// <summary>Takes a machine in place of the one that stood here.</summary>
    public UIHealthClubItem Take(SportingGoods goods, int stat)
    {
        ResetUI();
        goodsItem = mainPanel.healthClubItem.Copy(spwan.transform).Get<UIHealthClubItem>()!;
        goodsItem.SetSlot(goods, mainPanel, slotIdx);
        _free.active = false;
        OnVisibleChangeBtn(stat);
        return goodsItem;
    }

    /// <summary>A free place, while no machine is chosen for it.</summary>
    public void OnFree() => "FeedbackToast_HealthClub_Free".ShowToast();

    /// <summary>One more place costs diamonds.</summary>
    public void OnUnLock()
    {
        if (HealthClubManager.instance.GetCurSlotPrice() is > 0 and var price)
            UIPopupUtil.ShowGoodsSlotPurchasePopup(price, mainPanel.OnSlotPurchese);
    }

    public void OnDisableChangeBtn()
    {
        ResetUI();
        Sounds.Play(sndUnEnquip);
    }

    public void ResetUI()
    {
        goodsItem.OrNull()?.sceneObject.Destroy();
        goodsItem = null;
        statChangeIdx = 0;
        objChangeBtn.active = false;
        _free.active = true;
    }

    public void OnChangeStat() => SetChangeStat(statChangeIdx + 1);

    void OnVisibleChangeBtn(int initValue)
    {
        objChangeBtn.active = true;
        ShowStat(initValue);
    }

    /// <summary>After its last stat a machine trains the first one again.</summary>
    void SetChangeStat(int target)
    {
        ShowStat(target);
        mainPanel.SetSimulationExp();
        mainPanel.OffStatList();
        mainPanel.SaveTrainingSlots();
    }

    void ShowStat(int target)
    {
        statChangeIdx = target % Math.Max(1, goodsItem?.curTrainingGoodsData?.GoodsStats.Count ?? 1);
        labelChangeBtnText.SetTextWithId($"Gym_Short_{GetCurStatType()}");
    }
}

/// <summary>The mark on a place that could take the chosen machine: a touch puts it there.</summary>
public sealed class UIHealthClubNavigation : SceneComponent
{
    UITrainingSlot parent => field ??= sceneObject.GetAbove<UITrainingSlot>()!;

    public void OnSelect() => parent.mainPanel.Place(parent);
}
