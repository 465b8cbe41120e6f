namespace Game.Features.Training.Sponsors;

/// <summary>The four sponsors: how well they know the player, what impresses them, what they give, their gear, and whose badge the leader wears.</summary>
public sealed class UISponsorPanel : UIPanelActivity
{
    public static readonly IntentKey<int> SPONSOR = new();

    /// <summary>What the player has of each line.</summary>
    readonly GearItemTemplateMenu _owned = new() { SortRepresentativeItem = GearItemTemplateMenu.SortRepresentativeItemDefault };

    int _current, _tab;
    List<GearItemData> _designs = [];
    List<(int level, int package)> _gifts = [];

    public UISponsorCard[] _sponsors = [];
    public UITabButton[] _tabs = [];
    public SceneObject[] _pages = [];
    public UISponsorWay[] _deeds = [];
    public UIChangeRow[] _benefits = [];
    public UIRecyclingScrollView _gearList = null!, _giftList = null!;
    public UILabelHelper _known = null!;
    public UISprite _logo = null!;
    public UILabel _name = null!, _says = null!, _ability = null!, _when = null!, _level = null!;
    public ProgressBar _exp = null!;
    public UICustomButton _levelUp = null!;
    public SceneObject _wear = null!, _leave = null!;

    static PlayerAccountData? Player => AccountDataManager.UserData;

    static List<VipData> All => [.. VipTable.Items.Values.OrderBy(row => row.VIPID)];

    public override void HandleContext(Intent it) => _current = it.Get(SPONSOR) is > 0 and var chosen ? chosen : _current;

    public override void OnEnter()
    {
        base.OnEnter();
        _current = _current > 0 ? _current : Player?.MainCharacterData?.PresetData.equip_vipid is > 0 and var worn ? worn : All[0].VIPID;
        for (var i = 0; i < _tabs.Length; i++)
        {
            var tab = i;
            _tabs[i].onTrigger = _ => SetTab(tab);
        }

        SetTab(_tab);
        Choose(_current);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Player is not { MainCharacterData: { } boxer } player || VipTable.Instance.GetVipData(_current) is not { } row)
            return;

        for (var i = 0; i < _sponsors.Length; i++)
            _sponsors[i].Show(All[i], player.PlayerVip, _current, boxer.PresetData.equip_vipid, Choose);

        var (level, exp, needed) = (player.PlayerVip.GetLevel(_current), player.PlayerVip.GetExp(_current), SponsorManager.NeededFor(_current, player.PlayerVip));
        _logo.SetSprite(row.Icon);
        _name.text = StringTable.Instance.GetItem(row.Name);
        _says.text = StringTable.Instance.GetItem(row.ItemDesc);
        _ability.text = StringTable.Instance.GetItem(row.GradeOptionDesc);
        _when.text = StringTable.Instance.Format("Scene_Sponsor_When", VIPOptionSystem.MostHealth(isPlayer: true)) ?? "";
        _level.text = StringTable.Instance.Format(level > 0 ? "Scene_Sponsor_Level" : "Scene_Sponsor_New", Math.Min(exp, needed), needed, level) ?? "";
        _exp.value = Math.Min(1, exp / (float)needed);
        SponsorTerms.Show(_benefits, _current, level, Math.Min(LastLevel, level + 1));

        _levelUp.isEnabled = exp >= needed;
        _levelUp.SetDisableToastStringID("Scene_Sponsor_Hint");
        (_wear.active, _leave.active) = (level > 0 && boxer.PresetData.equip_vipid != _current, boxer.PresetData.equip_vipid == _current);
        _giftList.RefreshAll();
    }

    public void OnClickLevelUp()
    {
        var (before, name) = (Player?.PlayerVip.GetLevel(_current) ?? 0, _name.text);
        VipService.RequestLevelUp(_current, () =>
        {
            var level = Player?.PlayerVip.GetLevel(_current) ?? 0;
            Sounds.Play("Global_UI_Costume_Equip");
            if (level > before)
                UIPopupUtil.ShowPopup(UISponsorUpgradePopup.NAME, new() { { UISponsorUpgradePopup.SPONSOR, _current }, { UISponsorUpgradePopup.PREV_LEVEL, before } });
            else
                "Scene_Sponsor_Gift".ShowToast(name);
            After();
        });
    }

    public void OnClickWear() => VipService.RequestEquip(Player?.MainCharacterID ?? 0, _current, After);

    public void OnClickLeave() => VipService.RequestEquip(Player?.MainCharacterID ?? 0, 0, After);

    int LastLevel => VipTable.Instance.GetVipLevelData(_current)?.Max(row => row.VipLv) ?? 0;

    void SetTab(int tab)
    {
        _tab = tab;
        for (var i = 0; i < _tabs.Length; i++)
            (_tabs[i].isChecked, _pages[i].active) = (i == tab, i == tab);
    }

    void Choose(int id)
    {
        _current = id;
        if (VipTable.Instance.GetVipData(id) is not { } row)
            return;

        // What the player ever had stands first, and in colour.
        var designs = GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID.Where(design => design.Value[0].brandtype == row.GearBrand).ToDictionary();
        _owned.Refresh(designs, _ => false);
        _designs = [.. designs
            .Select(design => GearPotentialPowerManager.BestOf(design.Key)).OfType<GearItemData>()
            .OrderByDescending(IsKnown).ThenBy(gear => gear.gearItemType).ThenBy(gear => gear.UniqueUpgradeID)];
        _known.DoRefresh([_designs.Count(IsKnown), _designs.Count]);
        _gearList.Initialization(_designs.Count, FillGear);

        _gifts = [.. (VipTable.Instance.GetVipLevelData(id) ?? []).Select(level => (level.VipLv, level.VipRewardPackageID)),
            .. VipTable.Instance.GetVipMaxLevelData(id).Take(1).Select(phase => (0, phase.MaxRewardPackageID))];
        _giftList.Initialization(_gifts.Count, FillGift);

        var types = VipTable.Instance.VipExpGroupDatas.Values.Where(group => row.SetEXPGroupID.Contains(group.ExpGroupID)).SelectMany(group => group.ExpTypeID).Order().ToList();
        for (var i = 0; i < _deeds.Length; i++)
            _deeds[i].Show(row, VipTable.Instance.VipExpTypeDatas.GetValueOrDefault(types.ElementAtOrDefault(i)));
        Refresh();
    }

    void FillGear(UIRecyclingListItem entry, int index)
    {
        if (entry.GetComponent<UIGearListItem>() is not { } tile || _designs.ElementAtOrDefault(index) is not { } gear)
            return;

        // His own best piece of the line, with its grade and level.
        var best = _owned.templateAndInstances.Where(line => line.Key.UniqueUpgradeID == gear.UniqueUpgradeID).SelectMany(line => line.Value).FirstOrDefault();
        if (best != null)
            tile.Init(best, 0, 1, showWearer: false, null);
        else
            tile.Init(gear, 0);
        tile.SetGrey(!IsKnown(gear));
        tile.onClick = _ => UIGearPotentialPowerGearInfoPopup.Show(gear);
    }

    void FillGift(UIRecyclingListItem entry, int index)
    {
        if (index < _gifts.Count)
            entry.GetComponent<UISponsorGift>()?.Show(_gifts[index].level, _gifts[index].package, Player?.PlayerVip.GetLevel(_current) ?? 0);
    }

    static bool IsKnown(GearItemData row) => QuorinsInventory.IsPurchasedItem(row.itemID);

    void After()
    {
        if (!isGone)
            Refresh();
    }
}
