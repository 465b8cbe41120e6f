namespace Game.Features.Gym.Club;

/// <summary>
/// The player puts machines in a row, and each trains one stat. Before he pays he sees what it brings; afterwards, what it brought.
/// </summary>
public sealed class UIHealthClubPanel : UIPanelActivity
{
    const string PresetKey = "HealthClub/Preset";

    readonly Dictionary<int, double> _lastPercent = [];

    GymSet _set = [];

    public UITabButton[] _presets = [];
    public UITrainingSlot[] _slots = [];
    public UIHealthClubItem[] _goods = [];
    public UILabel _boxerName = null!, _title = null!;
    public UIChangeRow[] _stats = [];
    public UIPriceItem _train = null!;
    public SaleEventObjectController _sale = null!;
    public SceneObject _empty = null!, _other = null!;

    static HealthClubManager Manager => HealthClubManager.instance;

    public override void OnEnter()
    {
        base.OnEnter();
        for (var i = 0; i < _presets.Length; i++)
        {
            var preset = i;
            _presets[i].onTrigger = _ => SetPreset(preset);
        }

        SetPreset(CommonUtil.GetInt(PresetKey));
        Manager.OnRequestGymInfo(() => SetPreset(CommonUtil.GetInt(PresetKey)));
    }

    public override void Refresh()
    {
        base.Refresh();
        if (isGone)
            return;

        _boxerName.text = StringTable.Instance.GetItem($"Common_FACE_Name_{Manager.SelectedCharacterId}");
        _other.active = AccountDataManager.UserData?.CharacterDataDict.Count > 1;
        for (var i = 0; i < _goods.Length; i++)
            _goods[i].Show(Manager.listSportingGoods.ElementAtOrDefault(i));

        _lastPercent.Clear();
        var gains = new Dictionary<StatType, int>();
        for (var i = 0; i < _slots.Length; i++)
        {
            var exp = i < _set.Count ? ExpOf(i) : 0;
            _slots[i].Show(i, _set.ElementAtOrDefault(i), Manager.DicOpenSlot.Contains(i + 1), exp);
            if (i < _set.Count && _set[i].Trains is { } stat)
                gains[stat] = gains.GetValueOrDefault(stat) + exp;
        }

        ShowGains(gains);
        _train.SetPrice(RewardTypes.REWARD_GYM_POINT, Price);
        _sale.sceneObject.active = _set.Count > 0;
        _sale.SetCost(GymTable.Instance.GetRequiredGymPointForTraining(_set.Count));
    }

    /// <summary>Puts a machine into the first free place, for the stat that the boxer has trained least.</summary>
    public void Place(SportingGoods goods)
    {
        if (goods.goods_level == 0 || goods.durability == 0)
        {
            OpenDetail(goods);
            return;
        }
        if (_set.Count >= Manager.DicOpenSlot.Count)
        {
            "Scene_HealthClub_Full".ShowToast();
            return;
        }

        var stats = HealthClubManager.StatsOf(Manager.SelectedCharacterId);
        var trained = GymTable.Instance.GetTrainingGoodsData(goods.goods_id)?.GoodsStats ?? [];
        _set.Add(new(goods.goods_id, trained.Index().MinBy(stat => stats.GetStatLevel(stat.Item)).Index));
        Change();
    }

    public void OpenDetail(SportingGoods goods) =>
        UIPopupUtil.ShowPopup("HealthClubDetailPopup", new() { { UIHealthClubDetailPopup.SPORTING_GOODS, goods }, { UIHealthClubDetailPopup.ON_CHANGED, (Action)Refresh } });

    /// <summary>The machine trains its next stat.</summary>
    public void ChangeStat(int place)
    {
        var count = GymTable.Instance.GetTrainingGoodsData(_set[place].Goods)?.GoodsStats.Count ?? 1;
        _set[place] = _set[place] with { Stat = (_set[place].Stat + 1) % count };
        Change();
    }

    public void Remove(int place)
    {
        _set.RemoveAt(place);
        Change();
    }

    public void OpenSlot() => ResourceShortage.CheckHardCurrency(Manager.GetCurSlotPrice(), () => Manager.OnRequestUnlockSlot(Refresh));

    public void OnConfirm()
    {
        if (_set.Count == 0)
            "Scene_HealthClub_Empty".ShowToast();
        else if (Outgrown() is { } outgrown)
            UILevelPopup.Show(StringTable.Instance.Format("Popup_Gym_Outgrown", StringTable.Instance.GetItem(outgrown.GoodsName)) ?? "",
                StringTable.Instance.Format("Common_Level", outgrown.Level) ?? "");
        else if (AccountDataManager.WealthData?.GetWealthAmount(AssetType.GymPoint) < Price)
            UIGymPointPopup.Offer(Refresh);
        else
            Manager.OnRequestTraining(_set, After);
    }

    public void OnInstensiveConfirm()
    {
        if (_set.Count > 0)
            UIPopupUtil.ShowPopup("HealthClubSpecialTrainingPopup", new() { { UIHealthClubSpecialTrainingPopup.SET, _set }, { UIHealthClubSpecialTrainingPopup.ON_DONE, (Action<GymResult>)After } });
        else
            "Scene_HealthClub_Empty".ShowToast();
    }

    /// <summary>The next of the player's boxers.</summary>
    public void OnRightCharChange()
    {
        var boxers = AccountDataManager.UserData?.CharacterDataDict.Keys.Order().ToList() ?? [];
        Manager.SelectedCharacterId = boxers.Find(id => id > Manager.SelectedCharacterId) is > 0 and var next ? next : boxers.FirstOrDefault();
        AccountDataManager.InitViewCharacter(Manager.SelectedCharacterId);
        Refresh();
    }

    public override void OnExit()
    {
        AccountDataManager.InitViewCharacter();
        base.OnExit();
    }

    /// <summary>One of the rows of machines that the player has put together.</summary>
    void SetPreset(int preset)
    {
        if (isGone)
            return;

        CommonUtil.SetInt(PresetKey, preset);
        for (var i = 0; i < _presets.Length; i++)
            _presets[i].isChecked = i == preset;

        _set = GymSet.Load(preset);
        if (Manager.listSportingGoods.Count > 0)
            _set.RemoveAll(place => Manager.GetGoods(place.Goods) is not { goods_level: > 0 });
        Refresh();
    }

    void Change()
    {
        _set.Save(CommonUtil.GetInt(PresetKey));
        Refresh();
    }

    void After(GymResult result)
    {
        if (isGone)
            return;

        GameManager.Goto("HealthClubResult1", new() { { UIHealthClubResult1Panel.RESULT, result } });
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

    int ExpOf(int place)
    {
        var goods = Manager.GetGoods(_set[place].Goods);
        return goods == null ? 0 : GymTable.Instance.GetExpAfterTraining(_lastPercent, _set.ConvertAll(one => one.Goods), place, goods.goods_level, goods.durability, 1, 1);
    }

    void ShowGains(Dictionary<StatType, int> gains)
    {
        _title.text = StringTable.Instance.GetItem("Scene_HealthClub_Brings");
        _empty.active = gains.Count == 0;
        var stats = HealthClubManager.StatsOf(Manager.SelectedCharacterId);
        for (var i = 0; i < _stats.Length; i++)
        {
            if (i >= gains.Count)
            {
                _stats[i].Hide();
                continue;
            }

            var (type, exp) = gains.ElementAt(i);
            var level = stats.GetStatLevel(type);
            var needed = GymTable.Instance.TrainingStatsLevelExp.GetValueOrDefault(level, 1);
            var now = stats.TryGetValue(type, out var stat) ? stat.STAT_EXP : 0;
            _stats[i].Show(StatName(type), $"{level}", $"+{100 * exp / needed} %");
            _stats[i].Bar((float)now / needed, (float)(now + exp) / needed);
        }
    }

    internal static string StatName(StatType type) => StringTable.Instance.GetItem($"Common_StatsName_{type}");
}

/// <summary>A place in the row of machines.</summary>
public sealed class UITrainingSlot : SceneComponent
{
    int _place;
    bool _isOpen;

    public UISprite _icon = null!;
    public UILabel _stat = null!, _exp = null!;
    public SceneObject _machine = null!, _locked = null!, _free = null!;

    public void Show(int place, GymPlace? machine, bool isOpen, int exp)
    {
        (_place, _isOpen) = (place, isOpen);
        (_machine.active, _locked.active, _free.active) = (machine != null, !isOpen, isOpen && machine == null);
        if (machine == null)
            return;

        _icon.SetSprite(GymTable.Instance.GetTrainingGoodsData(machine.Goods)?.ImageSmall ?? "");
        _stat.text = StringTable.Instance.GetItem($"Gym_Short_{machine.Trains}");
        _exp.text = $"+{exp}";
    }

    public void OnClickSlot()
    {
        if (sceneObject.GetAbove<UIHealthClubPanel>() is not { } panel)
            return;

        if (!_isOpen)
            panel.OpenSlot();
        else if (_machine.active)
            panel.ChangeStat(_place);
    }

    public void OnClickRemove() => sceneObject.GetAbove<UIHealthClubPanel>()?.Remove(_place);
}

/// <summary>A machine of the player, or one that he could buy.</summary>
public sealed class UIHealthClubItem : SceneComponent
{
    SportingGoods? _goods;

    public UISprite _icon = null!;
    public UILabel _name = null!, _level = null!;
    public ProgressBar _durability = null!;
    public SceneObject _broken = null!, _locked = null!;

    public void Show(SportingGoods? goods)
    {
        _goods = goods;
        sceneObject.active = goods != null;
        if (goods == null || GymTable.Instance.GetTrainingGoodsData(goods.goods_id) is not { } row)
            return;

        _icon.SetSprite(row.ImageSmall);
        _icon.alpha = goods.goods_level > 0 ? 1 : 0.45f;
        _name.text = StringTable.Instance.GetItem(row.GoodsName);
        _level.text = goods.goods_level > 0 ? StringTable.Instance.Format("Common_Level", goods.goods_level) ?? "" : "";
        _durability.sceneObject.active = goods.goods_level > 0;
        _durability.value = goods.durability / (float)row.Durability;
        (_broken.active, _locked.active) = (goods is { goods_level: > 0, durability: 0 }, goods.goods_level == 0);
    }

    public void OnClickItem()
    {
        if (_goods != null)
            sceneObject.GetAbove<UIHealthClubPanel>()?.Place(_goods);
    }

    public void OnClickDetail()
    {
        if (_goods != null)
            sceneObject.GetAbove<UIHealthClubPanel>()?.OpenDetail(_goods);
    }
}
