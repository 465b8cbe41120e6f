namespace Game.Features.Gym.Club;

/// <summary>
/// The player puts machines in a row, and each trains one stat. Before he pays he sees what it brings; afterwards, what it brought.
/// </summary>
public sealed class UIHealthClubPanel : UIPanelActivity
{
    /// <summary>Where there is nothing to pay for.</summary>
    const string NoPrice = "-";

    const string PREFKEY_SAVED_TRANINGSEQ_INDEX = "HealthClub/Preset";

    readonly Dictionary<int, double> dicLastPersent = [];

    /// <summary>He stands above the machines.</summary>
    readonly HealthClubNodeController _node = new(aside: 2);

    GymSet _set = [];
    int selectingGoodsID;

    public RadioButtonGroup _trainingPreset = null!;
    public UITrainingSlot[] trainingSlot = [];
    public UIHealthClubItem[] _goods = [];
    public UILabel LabelCharName = null!, previewTitle = null!;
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

    public override void OnEnter()
    {
        base.OnEnter();
        _trainingPreset.OnChangedCallback = OnClickPreset;
        selectingGoodsID = 0;
        _toolTipButtonObject.active = QuorinsNative.IsDomestic();
        SetPartnerCharacterIcons();
        OffStatList();
        OnClickPreset(CommonUtil.GetInt(PREFKEY_SAVED_TRANINGSEQ_INDEX));
        Manager.OnRequestGymInfo(() =>
        {
            if (!isGone && sceneObject.isShown)
                OnClickPreset(CommonUtil.GetInt(PREFKEY_SAVED_TRANINGSEQ_INDEX));
        });
        _node.InitPlayer(Manager.SelectedCharacterId, "Idle");
    }

    public override void Refresh()
    {
        base.Refresh();
        if (isGone)
            return;

        LabelCharName.text = StringTable.Instance.GetItem($"Common_FACE_Name_{Manager.SelectedCharacterId}");
        foreach (var arrow in objEnableCharSelect)
            arrow.active = HealthClubManager.GetMyCharCount() > 1;
        objMyCharSelect.active = Manager.SelectedCharacterId == AccountDataManager.UserData?.MainCharacterID;
        labelUnlockCount.DoRefresh([Manager.listSportingGoods.Count(goods => goods.goods_level > 0), Manager.listSportingGoods.Count]);
        for (var i = 0; i < _goods.Length; i++)
            _goods[i].SetSportingGoods(Manager.listSportingGoods.ElementAtOrDefault(i), selectingGoodsID);

        dicLastPersent.Clear();
        var kinds = _set.ConvertAll(place => place.Goods);
        var dicSimulationExp = new Dictionary<StatType, int>();
        for (var i = 0; i < trainingSlot.Length; i++)
        {
            var exp = i < _set.Count ? ExpOf(i, kinds) : 0;
            trainingSlot[i].Show(i, _set.ElementAtOrDefault(i), Manager.DicOpenSlot.Contains(i + 1), exp, i < _set.Count ? GymTable.Instance.GetSynergyPercentage(kinds, kinds[i]) : 0,
                isTarget: selectingGoodsID > 0);
            if (i < _set.Count && _set[i].Trains is { } stat)
                dicSimulationExp[stat] = dicSimulationExp.GetValueOrDefault(stat) + exp;
        }

        UIHealthClubStatItem.Show(previewStatsItem, Manager.SelectedCharacterId, dicSimulationExp);
        _trainingSlotIsEmpty.active = dicSimulationExp.Count == 0 && !statPopup.sceneObject.active;
        btnConfirm.SetPrice(RewardTypes.REWARD_GYM_POINT, Price, "Scene_HealthClub_Empty");
        (btnConfirm.IsEnabled, btnIntensiveConfirm.isEnabled) = (_set.Count > 0, _set.Count > 0);
        if (_set.Count == 0)
            btnConfirm.AmountLabel?.Text = NoPrice;
        _saleEvent.sceneObject.active = _set.Count > 0;
        _saleEvent.SetCost(GymTable.Instance.GetRequiredGymPointForTraining(_set.Count));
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
        if (_set.Count < Manager.DicOpenSlot.Count)
        {
            Place(_set.Count, goods.goods_id);
            return;
        }

        selectingGoodsID = selectingGoodsID == goods.goods_id ? 0 : goods.goods_id;
        if (selectingGoodsID > 0)
            "Scene_HealthClub_Full".ShowToast();
        Refresh();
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

        var count = GymTable.Instance.GetTrainingGoodsData(_set[place].Goods)?.GoodsStats.Count ?? 1;
        _set[place] = _set[place] with { Stat = (_set[place].Stat + 1) % count };
        Change();
    }

    public void DestroyItem(int place)
    {
        _set.RemoveAt(place);
        Sounds.Play(trainingSlot[place].sndUnEnquip);
        Change();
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
            Manager.TryTraining(Price, _set, Manager.SelectedCharacterId, UIHealthClubResult1Panel.Open);
    }

    public void OnInstensiveConfirm() => UIPopupUtil.ShowPopup(UIHealthClubSpecialTrainingPopup.NAME, new() { { UIHealthClubSpecialTrainingPopup.SET, _set } });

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
        spriteStatBtn.SetSprite("close");
    }

    public override void OnExit()
    {
        _node.Leave();
        base.OnExit();
    }

    internal static string StatName(StatType type) => StringTable.Instance.GetItem($"Common_StatsName_{type}");

    void OffStatList()
    {
        statPopup.sceneObject.active = false;
        foreach (var row in previewStatsItem)
            row.transform.parent?.sceneObject.active = true;
        previewTitle.SetTextWithId("Scene_HealthClub_Brings");
        spriteStatBtn.SetSprite("search");
    }

    /// <summary>One of the rows of machines that the player has put together.</summary>
    void OnClickPreset(int preset)
    {
        CommonUtil.SetInt(PREFKEY_SAVED_TRANINGSEQ_INDEX, preset);
        _trainingPreset.SetCurrent(preset);
        _set = GymSet.Load(preset);
        if (Manager.listSportingGoods.Count > 0)
            _set.RemoveAll(place => Manager.GetGoods(place.Goods) is not { goods_level: > 0 });
        Refresh();
    }

    /// <summary>It trains the stat that the boxer has trained least.</summary>
    void Place(int place, int goods)
    {
        var stats = HealthClubManager.StatsOf(Manager.SelectedCharacterId);
        var trained = GymTable.Instance.GetTrainingGoodsData(goods)?.GoodsStats ?? [];
        var machine = new GymPlace(goods, trained.Index().MinBy(stat => stats.GetStatLevel(stat.Item)).Index);
        if (place < _set.Count)
            _set[place] = machine;
        else
            _set.Add(machine);
        selectingGoodsID = 0;
        Sounds.Play(trainingSlot[place].sndEnquip);
        Change();
    }

    void Change()
    {
        _set.Save(CommonUtil.GetInt(PREFKEY_SAVED_TRANINGSEQ_INDEX));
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

    int Price => ShopManager.SalePrice(SaleEvent_Type.Gym_TrainingPoint, GymTable.Instance.GetRequiredGymPointForTraining(_set.Count));

    /// <summary>A machine of the row, when none of them can teach the boxer any more: the points would be lost.</summary>
    TrainingGoodsData? Outgrown()
    {
        var (stats, boxer) = (HealthClubManager.StatsOf(Manager.SelectedCharacterId), Manager.SelectedCharacterId);
        return _set.TrueForAll(place => place.Trains is { } stat && Manager.GetGoods(place.Goods) is { } goods
                && GymTable.Instance.IsStatMaxLevel(boxer, stat, stats.GetStatLevel(stat), goods.goods_level) != GymError.Success)
            ? GymTable.Instance.GetTrainingGoodsData(_set[0].Goods, Manager.GetGoods(_set[0].Goods)!.goods_level) : null;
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
    int _place;
    bool _isOpen;

    /// <summary>Heard when a machine comes, and when it goes.</summary>
    public string sndEnquip = "", sndUnEnquip = "";
    public UISprite _icon = null!;
    public UILabel labelChangeBtnText = null!, labelPercentage = null!, labelAddPercentage = null!, labelUnLockPriceText = null!;
    public SceneObject _machine = null!, objLock = null!, _free = null!;

    /// <summary>Of what it brings: more than the machine's power, all of it, or less.</summary>
    public Color more, all, less;

    /// <summary>It would take the machine that is chosen.</summary>
    public SceneObject slotNavigation = null!;

    public void Show(int place, GymPlace? machine, bool isOpen, int exp, double synergy, bool isTarget)
    {
        (_place, _isOpen) = (place, isOpen);
        (_machine.active, objLock.active, _free.active, slotNavigation.active) = (machine != null, !isOpen, isOpen && machine == null, isTarget && machine != null);
        labelUnLockPriceText.text = $"{HealthClubManager.instance.GetCurSlotPrice()}";
        if (machine == null)
            return;

        _icon.SetSprite(GymTable.Instance.GetTrainingGoodsData(machine.Goods)?.ImageSmall ?? "");
        labelChangeBtnText.text = StringTable.Instance.GetItem($"Gym_Short_{machine.Trains}");
        labelPercentage.text = $"+{exp}";
        SetPercentString(GymTable.Instance.GetTrainingGoodsData(machine.Goods, HealthClubManager.instance.GetGoods(machine.Goods)?.goods_level ?? 1)?.TrainingPower is > 0 and var power
            ? (int)(exp / power * 100) : 100);
        labelAddPercentage.text = synergy != 0 ? $"{synergy:+0;-0} %" : "";
    }

    public void OnClickSlot()
    {
        if (sceneObject.GetAbove<UIHealthClubPanel>() is not { } panel)
            return;

        if (!_isOpen)
            panel.OnSlotPurchese();
        else if (_machine.active)
            panel.OnSelectSlot(_place);
    }

    /// <summary>What wears a machine out, or stands too near to one of its kind, brings less.</summary>
    /// <param name="percent">Of the machine's power.</param>
    void SetPercentString(int percent) => labelPercentage.color = percent > 100 ? more : percent == 100 ? all : less;

    public void OnClickRemove() => sceneObject.GetAbove<UIHealthClubPanel>()?.DestroyItem(_place);
}

/// <summary>A machine of the player, or one that he could buy.</summary>
public sealed class UIHealthClubItem : SceneComponent
{
    SportingGoods? sportingGoods;

    public UISprite _icon = null!;
    public UILabel _name = null!, labelLevel = null!;
    public ProgressBar _durability = null!;
    public SceneObject objRepair = null!, objLock = null!, listItemSelect = null!;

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
        labelLevel.SetTextWithId(goods.goods_level == 0 ? "Scene_HealthClub_NotYours" : isHighest ? "Scene_HealthClub_Max" : "Common_Level", goods.goods_level);
        _durability.sceneObject.active = goods.goods_level > 0;
        _durability.value = goods.durability / (float)row.Durability;
        (objRepair.active, objLock.active, listItemSelect.active) = (isBroken, goods.goods_level == 0, selecting == goods.goods_id);
    }

    public void OnClickItem()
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
