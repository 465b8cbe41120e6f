namespace Game.Features.Gym.Club;

/// <summary>
/// The player puts machines in a row, and each trains one stat. Before he pays he sees what it brings; afterwards, what it brought.
/// </summary>
public sealed class UIHealthClubPanel : UIPanelActivity
{
    /// <summary>Where there is nothing to pay for.</summary>
    const string NoPrice = "-";

    /// <summary>On the button of all stats while they are closed, and while they are open.</summary>
    const string UP_ICON = "search", DOWN_ICON = "close";

    const string PREFKEY_SAVED_TRANINGSEQ_INDEX = "PREFKEY_SAVED_TRANINGSEQ_INDEX";

    readonly Dictionary<int, double> dicLastPersent = [];
    readonly Dictionary<StatType, int> dicSimulationExp = [];

    /// <summary>He stands above the machines.</summary>
    readonly HealthClubNodeController _node = new(aside: 2);

    GymSet CurrentTrainingSlots = [];
    int selectingGoodsID;

    public RadioButtonGroup _trainingPreset = null!;
    public UITrainingSlot[] trainingSlot = [];
    public UIHealthClubItem[] healthClubItem = [];
    public UILabel LabelCharName = null!, labelCharType = null!, previewTitle = null!;
    public UILabelHelper labelUnlockCount = null!;

    /// <summary>What the row brings.</summary>
    public UIHealthClubStatItem[] previewStatsItem = [];

    /// <summary>In its place, all that the boxer has trained so far.</summary>
    public UIHealthClubStatPopup statPopup = null!;
    public UISprite spriteStatBtn = null!;
    public UIPriceItem btnConfirm = null!;

    /// <summary>Leads to many trainings at once.</summary>
    public UICustomButton btnIntensiveConfirm = null!;
    public SaleEventObjectController _saleEvent = null!;
    public SceneObject _trainingSlotIsEmpty = null!, objMyCharSelect = null!;

    /// <summary>Lead to his other boxers.</summary>
    public SceneObject[] objEnableCharSelect = [];

    /// <summary>Those who learn most as partners today.</summary>
    public UISprite[] _partnerCharIconList = [];

    /// <summary>Where the law wants it, the game tells how often a training goes well.</summary>
    public SceneObject _toolTipButtonObject = null!;

    static HealthClubManager Manager => HealthClubManager.instance;

    /// <summary>Which of the rows that the player has put together.</summary>
    static int _currentPreset
    {
        get => CommonUtil.GetInt(PREFKEY_SAVED_TRANINGSEQ_INDEX);
        set => CommonUtil.SetInt(PREFKEY_SAVED_TRANINGSEQ_INDEX, value);
    }

    int CurrentSlotCount => CurrentTrainingSlots.Count;

    int useGymPoint => ShopManager.SalePrice(SaleEvent_Type.Gym_TrainingPoint, GymTable.Instance.GetRequiredGymPointForTraining(CurrentSlotCount));

    public override void OnEnter()
    {
        base.OnEnter();
        _trainingPreset.OnChangedCallback = OnClickPreset;
        selectingGoodsID = 0;
        _toolTipButtonObject.active = QuorinsNative.IsDomestic();
        SetPartnerCharacterIcons();
        OffStatList();
        LoadTrainingSlots();
        Manager.OnRequestGymInfo(OnResultGymInfo);
        _node.InitPlayer(Manager.SelectedCharacterId, "Idle");
    }

    void OnResultGymInfo()
    {
        if (!isGone && sceneObject.isShown)
            LoadTrainingSlots();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (isGone)
            return;

        RefreshCharData(Manager.SelectedCharacterId);
        OnRefreshMyGoods();
        OnRefreshSlots();
        SetSimulationExp();
    }

    /// <summary>Puts a machine into the first free place. When there is none, the next place that is pressed takes it.</summary>
    public void OnGoodsSelect(SportingGoods goods)
    {
        if (goods.goods_level == 0)
        {
            "FeedbackToast_MustUnlockSportsGoods".ShowToast();
            OpenDetail(goods);
            return;
        }

        _node.Init(Manager.SelectedCharacterId, goods);
        if (CurrentSlotCount < Manager.DicOpenSlot.Count)
            Place(CurrentSlotCount, goods.goods_id);
        else if (selectingGoodsID == goods.goods_id)
            OnRefreshDeactiveNavigation();
        else
            OnRefreshActiveNavigation(goods.goods_id);
    }

    public void OpenDetail(SportingGoods goods) =>
        UIPopupUtil.ShowPopup("HealthClubDetailPopup", new() { { UIHealthClubDetailPopup.SPORTING_GOODS, goods }, { UIHealthClubDetailPopup.ON_CHANGED, (Action)Refresh } });

    /// <summary>Takes the chosen machine, or trains its next stat.</summary>
    public void OnSelectSlot(int place)
    {
        if (selectingGoodsID > 0)
        {
            Place(place, selectingGoodsID);
            return;
        }

        OnChangeStat(place);
    }

    /// <summary>After its last stat a machine trains the first one again.</summary>
    void OnChangeStat(int place)
    {
        var count = GymTable.Instance.GetTrainingGoodsData(CurrentTrainingSlots[place].Goods)?.GoodsStats.Count ?? 1;
        CurrentTrainingSlots[place] = CurrentTrainingSlots[place] with { Stat = (CurrentTrainingSlots[place].Stat + 1) % count };
        OnChangeSlots();
    }

    public void DestroyItem(int place)
    {
        CurrentTrainingSlots.RemoveAt(place);
        Sounds.Play(trainingSlot[place].sndUnEnquip);
        OnChangeSlots();
    }

    /// <summary>Asks first: a place costs diamonds.</summary>
    public void OnSlotPurchese()
    {
        if (Manager.GetCurSlotPrice() is > 0 and var price)
            UIPopupUtil.ShowGoodsSlotPurchasePopup(price, () => ResourceShortage.CheckHardCurrency(price, () =>
            {
                UIPopupManager.instance.ClosePopup();
                Manager.OnRequestUnlockSlot(Refresh);
            }));
    }

    public void OnConfirm()
    {
        if (Outgrown() is { } outgrown)
            UILevelPopup.Show(StringTable.Instance.Format("Popup_Gym_Outgrown", StringTable.Instance.GetItem(outgrown.GoodsName)) ?? "",
                StringTable.Instance.Format("Common_Level", outgrown.Level) ?? "");
        else
            Manager.TryTraining(useGymPoint, CurrentTrainingSlots, Manager.SelectedCharacterId, UIHealthClubResult1Panel.Open);
    }

    public void OnInstensiveConfirm() => UIPopupUtil.ShowPopup(UIHealthClubSpecialTrainingPopup.NAME, new() { { UIHealthClubSpecialTrainingPopup.SET, CurrentTrainingSlots } });

    public void OnLeftCharChange() => OnCharChange(-1);

    public void OnRightCharChange() => OnCharChange(1);

    /// <summary>Changes between what the row brings and all that the boxer has.</summary>
    public void OnEnableDetailPopup()
    {
        if (statPopup.sceneObject.active)
        {
            OffStatList();
            Refresh();
            return;
        }

        _trainingSlotIsEmpty.active = false;
        foreach (var row in previewStatsItem)
            row.transform.parent?.sceneObject.active = false;
        statPopup.SetStatPopup(Manager.SelectedCharacterId);
        previewTitle.SetTextWithId("Scene_HealthClub_AllStats");
        spriteStatBtn.SetSprite(DOWN_ICON);
    }

    public override void OnExit()
    {
        _node.Leave();
        base.OnExit();
    }

    internal static string StatName(StatType type) => StringTable.Instance.GetItem($"Common_StatsName_{type}");

    void RefreshCharData(int charId)
    {
        LabelCharName.SetTextWithId($"Common_FACE_Name_{charId}");
        labelCharType.SetTextWithId($"Common_FACE_Name_{charId}_TypeGuide");
        foreach (var arrow in objEnableCharSelect)
            arrow.active = HealthClubManager.GetMyCharCount() > 1;
        objMyCharSelect.active = charId == AccountDataManager.UserData?.MainCharacterID;
    }

    void OnRefreshMyGoods()
    {
        labelUnlockCount.DoRefresh([Manager.listSportingGoods.Count(goods => goods.goods_level > 0), Manager.listSportingGoods.Count]);
        for (var i = 0; i < healthClubItem.Length; i++)
            healthClubItem[i].SetSportingGoods(Manager.listSportingGoods.ElementAtOrDefault(i), selectingGoodsID);
    }

    /// <summary>Each machine of the row with what it would bring: one that stood there before brings less.</summary>
    void OnRefreshSlots()
    {
        dicLastPersent.Clear();
        dicSimulationExp.Clear();
        var kinds = GetSlots();
        for (var i = 0; i < trainingSlot.Length; i++)
        {
            var exp = i < CurrentSlotCount ? ExpOf(i, kinds) : 0;
            trainingSlot[i].OnRefreshSlot(i, CurrentTrainingSlots.ElementAtOrDefault(i), Manager.DicOpenSlot.Contains(i + 1), exp,
                i < CurrentSlotCount ? GymTable.Instance.GetSynergyPercentage(kinds, kinds[i]) : 0, isTarget: selectingGoodsID > 0);
            if (i < CurrentSlotCount && CurrentTrainingSlots[i].Trains is { } stat)
                dicSimulationExp[stat] = dicSimulationExp.GetValueOrDefault(stat) + exp;
        }
    }

    /// <summary>What the whole row brings, and what it costs.</summary>
    void SetSimulationExp()
    {
        var isEmpty = CurrentSlotCount == 0;
        UIHealthClubStatItem.Show(previewStatsItem, Manager.SelectedCharacterId, dicSimulationExp);
        _trainingSlotIsEmpty.active = isEmpty && !statPopup.sceneObject.active;
        btnConfirm.SetPrice(RewardTypes.REWARD_GYM_POINT, useGymPoint, "Scene_HealthClub_Empty");
        (btnConfirm.IsEnabled, btnIntensiveConfirm.isEnabled, _saleEvent.sceneObject.active) = (!isEmpty, !isEmpty, !isEmpty);
        if (isEmpty)
            btnConfirm.AmountLabel?.Text = NoPrice;
        _saleEvent.SetCost(GymTable.Instance.GetRequiredGymPointForTraining(CurrentSlotCount));
    }

    /// <summary>The machines of the row.</summary>
    List<int> GetSlots() => CurrentTrainingSlots.ConvertAll(place => place.Goods);

    void OffStatList()
    {
        statPopup.sceneObject.active = false;
        foreach (var row in previewStatsItem)
            row.transform.parent?.sceneObject.active = true;
        previewTitle.SetTextWithId("Scene_HealthClub_Brings");
        spriteStatBtn.SetSprite(UP_ICON);
    }

    void OnClickPreset(int preset)
    {
        _currentPreset = preset;
        LoadTrainingSlots();
    }

    void LoadTrainingSlots()
    {
        _trainingPreset.SetCurrent(_currentPreset);
        CurrentTrainingSlots = GymSet.Load(_currentPreset);
        if (Manager.listSportingGoods.Count > 0)
            CurrentTrainingSlots.RemoveAll(place => Manager.GetGoods(place.Goods) is not { goods_level: > 0 });
        Refresh();
    }

    void SaveTrainingSlots() => CurrentTrainingSlots.Save(_currentPreset);

    /// <summary>The places show that they would take the machine.</summary>
    void OnRefreshActiveNavigation(int select)
    {
        selectingGoodsID = select;
        "Scene_HealthClub_Full".ShowToast();
        Refresh();
    }

    void OnRefreshDeactiveNavigation()
    {
        selectingGoodsID = 0;
        Refresh();
    }

    /// <summary>It trains the stat that the boxer has trained least.</summary>
    void Place(int place, int goods)
    {
        var stats = HealthClubManager.GetStatData(Manager.SelectedCharacterId);
        var trained = GymTable.Instance.GetTrainingGoodsData(goods)?.GoodsStats ?? [];
        var machine = new GymPlace(goods, trained.Index().MinBy(stat => stats.GetStatLevel(stat.Item)).Index);
        if (place < CurrentSlotCount)
            CurrentTrainingSlots[place] = machine;
        else
            CurrentTrainingSlots.Add(machine);
        selectingGoodsID = 0;
        Sounds.Play(trainingSlot[place].sndEnquip);
        OnChangeSlots();
    }

    void OnChangeSlots()
    {
        SaveTrainingSlots();
        OffStatList();
        Refresh();
    }

    /// <summary>The boxer before or after him.</summary>
    void OnCharChange(int step)
    {
        var boxers = AccountDataManager.UserData?.CharacterDataDict.Keys.Order().ToList() ?? [];
        if (boxers.Count == 0)
            return;

        Manager.SelectedCharacterId = boxers[(boxers.IndexOf(Manager.SelectedCharacterId) + step + boxers.Count) % boxers.Count];
        _node.InitPlayer(Manager.SelectedCharacterId, "Idle");
        if (statPopup.sceneObject.active)
            statPopup.SetStatPopup(Manager.SelectedCharacterId);
        Refresh();
    }

    /// <summary>A machine of the row, when none of them can teach the boxer any more: the points would be lost.</summary>
    TrainingGoodsData? Outgrown()
    {
        var (stats, boxer) = (HealthClubManager.GetStatData(Manager.SelectedCharacterId), Manager.SelectedCharacterId);
        return CurrentTrainingSlots.TrueForAll(place => place.Trains is { } stat && Manager.GetGoods(place.Goods) is { } goods
                && GymTable.Instance.IsStatMaxLevel(boxer, stat, stats.GetStatLevel(stat), goods.goods_level) != GymError.Success)
            ? GymTable.Instance.GetTrainingGoodsData(CurrentTrainingSlots[0].Goods, Manager.GetGoods(CurrentTrainingSlots[0].Goods)!.goods_level) : null;
    }

    int ExpOf(int place, List<int> kinds) => Manager.GetGoods(kinds[place]) is { } goods
        ? GymTable.Instance.GetExpAfterTraining(dicLastPersent, kinds, place, goods.goods_level, HealthClubManager.IsNeedFix(goods) ? 0 : goods.durability, 1, 1) : 0;

    void SetPartnerCharacterIcons()
    {
        // His own come first: they can train today.
        var partners = HealthClubManager.GetPartnerCharsDayOfWeek(CommonUtil.UTCNow.DayOfWeek).OrderByDescending(id => AccountDataManager.UserData?.GetCharacterData(id) != null).ToList();
        for (var i = 0; i < _partnerCharIconList.Length; i++)
        {
            var picture = CharacterTable.Instance.GetSelectableCommonData(partners.ElementAtOrDefault(i))?.IconName;
            _partnerCharIconList[i].sceneObject.active = picture != null;
            if (picture != null)
                _partnerCharIconList[i].SetSprite(picture);
        }
    }
}

/// <summary>A place in the row of machines.</summary>
public sealed class UITrainingSlot : SceneComponent
{
    int equipSlotIdx;
    bool _isOpen;

    /// <summary>Heard when a machine comes, and when it goes.</summary>
    public string sndEnquip = "", sndUnEnquip = "";
    public UISprite _icon = null!;
    public UILabel labelChangeBtnText = null!, labelPercentage = null!, labelUnLockPriceText = null!;

    /// <summary>What its neighbours add, or take away.</summary>
    public UILabel labelAddPercentage = null!, labelDownPercentage = null!;
    public SceneObject _machine = null!, objLock = null!, _free = null!;

    /// <summary>Of what it brings: more than the machine's power, all of it, or less.</summary>
    public Color maxStringColor, all, less;

    /// <summary>It would take the machine that is chosen.</summary>
    public SceneObject slotNavigation = null!;

    public void OnRefreshSlot(int place, GymPlace? machine, bool isOpen, int getExp, double synergy, bool isTarget)
    {
        (equipSlotIdx, _isOpen) = (place, isOpen);
        (_machine.active, objLock.active, _free.active, slotNavigation.active) = (machine != null, !isOpen, isOpen && machine == null, isTarget && machine != null);
        labelUnLockPriceText.text = $"{HealthClubManager.instance.GetCurSlotPrice()}";
        if (machine == null)
            return;

        _icon.SetSprite(GymTable.Instance.GetTrainingGoodsData(machine.Goods)?.ImageSmall ?? "");
        labelChangeBtnText.text = StringTable.Instance.GetItem($"Gym_Short_{machine.Trains}");
        labelPercentage.text = $"+{getExp}";
        SetPercentString(GymTable.Instance.GetTrainingGoodsData(machine.Goods, HealthClubManager.instance.GetGoods(machine.Goods)?.goods_level ?? 1)?.TrainingPower is > 0 and var power
            ? (int)(getExp / power * 100) : 100);
        labelAddPercentage.text = synergy > 0 ? $"+{synergy:0} %" : "";
        labelDownPercentage.text = synergy < 0 ? $"{synergy:0} %" : "";
    }

    public void OnClickSlot()
    {
        if (sceneObject.GetAbove<UIHealthClubPanel>() is not { } panel)
            return;

        if (!_isOpen)
            panel.OnSlotPurchese();
        else if (_machine.active)
            panel.OnSelectSlot(equipSlotIdx);
    }

    /// <summary>What wears a machine out, or stands too near to one of its kind, brings less.</summary>
    /// <param name="percent">Of the machine's power.</param>
    void SetPercentString(int percent) => labelPercentage.color = percent > 100 ? maxStringColor : percent == 100 ? all : less;

    public void OnClickRemove() => sceneObject.GetAbove<UIHealthClubPanel>()?.DestroyItem(equipSlotIdx);
}

/// <summary>A machine of the player, or one that he could buy.</summary>
public sealed class UIHealthClubItem : SceneComponent
{
    SportingGoods? sportingGoods;

    public UISprite _icon = null!;
    public UILabel _name = null!, labelLevel = null!;
    public ProgressBar _durability = null!;
    public SceneObject objRepair = null!, objLock = null!, listItemSelect = null!, objMaxText = null!;

    /// <summary>Both lead to all about it.</summary>
    public SceneObject objBuyBtn = null!, objUpgradeBtn = null!;

    public void SetSportingGoods(SportingGoods? goods, int selecting)
    {
        sportingGoods = goods;
        sceneObject.active = goods != null;
        if (goods == null || GymTable.Instance.GetTrainingGoodsData(goods.goods_id) is not { } row)
            return;

        var isBroken = HealthClubManager.IsNeedFix(goods);
        _icon.SetSprite(row.ImageSmall);
        _icon.alpha = goods.goods_level > 0 ? 1 : 0.45f;
        _name.text = StringTable.Instance.GetItem(row.GoodsName);
        var isHighest = goods.goods_level >= GymTable.Instance.GetTrainingGoodsDataMaxCount(goods.goods_id);
        (labelLevel.sceneObject.active, objMaxText.active) = (!isHighest, isHighest);
        labelLevel.SetTextWithId(goods.goods_level == 0 ? "Scene_HealthClub_NotYours" : "Common_Level", goods.goods_level);
        (objBuyBtn.active, objUpgradeBtn.active) = (goods.goods_level == 0, goods.goods_level > 0);
        _durability.sceneObject.active = goods.goods_level > 0;
        _durability.value = goods.durability / (float)row.Durability;
        (objRepair.active, objLock.active, listItemSelect.active) = (isBroken, goods.goods_level == 0, selecting == goods.goods_id);
    }

    public void OnClick()
    {
        if (sportingGoods != null)
            sceneObject.GetAbove<UIHealthClubPanel>()?.OnGoodsSelect(sportingGoods);
    }

    public void OnDetailPopup()
    {
        if (sportingGoods != null)
            sceneObject.GetAbove<UIHealthClubPanel>()?.OpenDetail(sportingGoods);
    }
}
