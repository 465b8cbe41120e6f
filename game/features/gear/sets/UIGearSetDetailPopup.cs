namespace Game.Features.Gear.Sets;

/// <summary>A set of gloves in detail: its three pieces and where the player is with each, what it gives, and the omega gloves that it becomes.</summary>
public sealed class UIGearSetDetailPopup : UIPopupActivity
{
    const string NAME = "OmegaTipPopup";

    static readonly IntentKey<int> SET_ID = new();

    List<GearSetData> dataList = [];
    GearSetData _data = null!;
    GearItemData? targetGear;

    /// <summary>The mega punch of the omega gloves.</summary>
    GearOption? optionRepresent;

    /// <summary>The shelf that has a piece of the set today.</summary>
    ShopCategory? shop;

    public UILabel labelSetName = null!, labelSetDesc = null!, labelSeason = null!, labelSetOption = null!, _wornOption = null!, _resultName = null!;

    /// <summary>What the omega gloves are for, at their last level.</summary>
    public UILabel setOption = null!;
    public UIGearOptionToolTip _toolTipBtn = null!;
    public UILabelHelper labelPage = null!;

    /// <summary>One for each punch.</summary>
    public UIGearItemSetProgress[] gearItems = [];
    public UIGearListItem _overFusionResultGear = null!;

    /// <summary>The season favours it.</summary>
    public SceneObject toggleIsSeason = null!;
    public UICustomButton nextButton = null!, prevButton = null!;
    public SceneObject _preview = null!;

    /// <summary>Plays the film of the set.</summary>
    public SceneObject replayButton = null!;
    public SceneObject togglePurchsable = null!;

    bool hasCutscene => _data.CutScene.Length > 0;

    public static void Show(GearSetData? set)
    {
        if (set != null)
            UIPopupUtil.ShowPopup(NAME, new() { { SET_ID, set.ID } });
    }

    public override void OnCreate(Intent it)
    {
        dataList = GearSetTable.Instance.sortedGearSetList;
        _data = dataList.Find(set => set.ID == it.Get(SET_ID)) ?? dataList[0];
        InitData();
    }

    public void OnClickNext() => Turn(1);

    public void OnClickPrev() => Turn(-1);

    public void OnClickPreview()
    {
        Leave();
        GameManager.Goto(GameSceneType.MegaPunchPreview, MegaPunchPreviewMode.CreateContext(optionRepresent!.paramInt!.Value, targetGear!.partsName));
    }

    public void OnClickReplay()
    {
        Leave();
        UIOmegaSetPanel.PlayFilm(_data);
    }

    public void OnClickShop()
    {
        Leave();
        UIMainShopPanel.Open(shop!.Value);
    }

    public void OnClickOverFusion()
    {
        OnCancel();
        GameManager.Goto("OmegaOverFusionMode", new() { { UIGearOverFusionPanel.INTENT_TARGET_RESULT_GEAR_ID, targetGear!.itemID } });
    }

    public override Intent Backup() => new() { { SET_ID, _data.ID } };

    /// <summary>Whoever comes back finds it open.</summary>
    void Leave()
    {
        UIPopupManager.instance.ForceBackUp(this);
        OnCancel();
    }

    void Turn(int sets)
    {
        _data = dataList[Math.Clamp(dataList.IndexOf(_data) + sets, 0, dataList.Count - 1)];
        InitData();
    }

    void InitData()
    {
        InitSet();
        InitGears();
        InitOption();
        UpdateButtonState();
    }

    void InitSet()
    {
        labelSetName.SetTextWithId(_data.NameId);
        labelSetDesc.SetTextWithId(_data.DescId);
        labelSeason.SetTextWithId(_data.SeasonDescId);
        toggleIsSeason.active = GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupDataByGearUniqueID(
            GearItemTable.Instance.Get(_data.GetTargetMinItem(TargetCategory.Jab))?.UniqueUpgradeID ?? 0) is { } group
            && GearSeasonManager.instance.IsSeasonSetList(group.GearPotentialPowerGroupID, out _);
    }

    void InitGears()
    {
        var worn = GameItemManager.GetEquipGears(GearBoxer.Id);
        for (var i = 0; i < gearItems.Length; i++)
            gearItems[i].Set(_data, (TargetCategory)(i + 1), worn);

        targetGear = GearItemTable.Instance.Get(GearSetTable.Instance.GetGearSetCombineData(_data.ID)?.resultGearID ?? 0);
        _overFusionResultGear.Init(targetGear, GearBoxer.Id);
        _overFusionResultGear.onClick = _ => UIPopupShortcut.ShowGearDetailPopup(targetGear);
        _resultName.SetTextWithId(targetGear?.nameID ?? "");
    }

    void InitOption()
    {
        var worn = (_data.GetOptions((int)Rarity.Legendary) ?? []).Select(GearOptionTable.Instance.GetRawOption).FirstOrDefault();
        _wornOption.text = _data.MegaPuchMaxDamageLabelCondition ? StringTable.Instance.Format("GearSet_MegaPunches", GearOptionTexts.MegaPunchesOf(_data)) ?? ""
            : GearOptionTexts.OfSet(_data, worn, worn?.OptionValues.Count ?? 0);
        var power = GearOptionTable.Instance.GetRawOption(OmegaLaboratoryTable.Instance.GetOmegaSetEffect(_data.ID, (int)Rarity.Legendary));
        labelSetOption.text = TextOf(power);
        _toolTipBtn.SetGearOption(power, power?.OptionValues.Count ?? 0);
        optionRepresent = PunchOf(targetGear);
        setOption.text = TextOf(targetGear == null ? null : UIGearOptionContainer.GetGearOptions(targetGear).FirstOrDefault());
    }

    void UpdateButtonState()
    {
        var page = dataList.IndexOf(_data);
        labelPage.DoRefresh([page + 1, dataList.Count]);
        (prevButton.isEnabled, nextButton.isEnabled) = (page > 0, page < dataList.Count - 1);
        shop = _data.GetTargetAllIDs().Select(ShopManager.instance.IsForSale).FirstOrDefault(shelf => shelf != null);
        togglePurchsable.active = shop != null;
        (_preview.active, replayButton.active) = (optionRepresent != null, hasCutscene);
    }

    static GearOption? PunchOf(GearItemData? row) => (row?.OptionGroupIDs ?? []).SelectMany(group => GearOptionTable.Instance.GetOptions(group) ?? [])
        .FirstOrDefault(option => option is { Type: GearOptionType.MEGAPUNCH_SKILL, paramInt: not null });

    static string TextOf(GearOption? option) =>
        option == null ? "" : $"{GearOptionTexts.GetOptionName(option)} {GearOptionTexts.GetOptionValueString(option, option.GetOptionValueMaxLevel())}";
}
