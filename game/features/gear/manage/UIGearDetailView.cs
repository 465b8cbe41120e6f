namespace Game.Features.Gear.Manage;

/// <summary>
/// A piece in full: what it does now and at its last level, the set that it belongs to, and the one thing that makes it grow next. Whoever
/// shows it says what wearing means there.
/// </summary>
public sealed class UIGearDetailView : SceneComponent, IGearManagementDetailView
{
    /// <summary>What the screens that change gear begin with.</summary>
    public static readonly IntentKey<GearItem> TARGET_GEAR = new();

    public static readonly IntentKey<int> CHARACTER_ID = new();

    const string OVER_POWER_TITLE = "Scene_GearOverPower_Title", RANDOM_OVER_POWER_TITLE = "Scene_GearRandomOverPower_Title";

    /// <summary>What leads on from here.</summary>
    public enum eGloveStatus
    {
        Upgrade = 0, Exchange, OptionChange, OverFusion, OverPower,
    }

    /// <summary>Whether a piece can grow, and what keeps it from that.</summary>
    enum eUpgradeState
    {
        possible = 1, upgrade_disable = 2, upgrade_material = 5, combine_disable = 9, combine_rarity = 10,
    }

    static readonly Dictionary<eUpgradeState, string> _failGuides = new()
    {
        [eUpgradeState.upgrade_disable] = "Popup_GlovesUpgrade_FailGuide_Desc", [eUpgradeState.upgrade_material] = "Popup_GlovesUpgradeMeterialNone_Desc",
        [eUpgradeState.combine_disable] = "Popup_GlovesConvert_FailGuide_Desc", [eUpgradeState.combine_rarity] = "Popup_GlovesConvertGuide_Des_MaxRarity",
    };

    int _selectedCharacterId;

    public UIGearListItem _gearIcon = null!;
    public UIGearOptionContainer options = null!;
    public UILabel _gloveName = null!, _kind = null!;

    /// <summary>The names of dearer makers, and of omega gloves, have a colour of their own.</summary>
    public UIWidgetStyleController stylePremium = null!;
    public UILabel _gloveLevel = null!;
    public UILabelHelper _exp = null!;
    public ProgressBar _expBar = null!;
    public UIToggle toggleShowMaxLevel = null!, _notMaterial = null!;
    public SceneObject _equipButton = null!, _unEquipButton = null!, _sellButton = null!, _main = null!, _growth = null!, _potential = null!;

    /// <summary>Only for gear with options that can change.</summary>
    public SceneObject modifyButton = null!;

    /// <summary>The coach wants these gloves to grow.</summary>
    public SceneObject _growthMark = null!;

    /// <summary>Shows the mega punch that these gloves bring.</summary>
    public SceneObject _watch = null!;
    public UILabel _growthCaption = null!;

    /// <summary>In place of the main button: why there is no more to come.</summary>
    public UILabel _growthHint = null!;

    /// <summary>Against the piece whose place it would take: better or worse.</summary>
    public UILabel _better = null!, _worse = null!;
    public UIGearSetLine gearSetOption = null!;

    /// <summary>Small, and each opens in full.</summary>
    public UIGearPotential gearSetPotentialPower = null!;

    /// <summary>Only beyond the last grade.</summary>
    public UIGearUnlockOptionInfo _overPowerGearUnlockOptionInfo = null!;

    [Runtime] public GearItem? glove { get; private set; }

    [Runtime] public eGloveStatus status { get; private set; }

    /// <summary>Who wears it: maybe another boxer than the one that the screen is about; -1 for none.</summary>
    int _targetCharacterId;

    Action<GearItem>? onClickEquip;
    Action<GearItem, int>? onClickUnequip;

    /// <summary>Says what wearing means here.</summary>
    public void Bind(Action<GearItem> onClickEquip, Action<GearItem, int> onClickUnequip) => (this.onClickEquip, this.onClickUnequip) = (onClickEquip, onClickUnequip);

    /// <summary>Hidden without a piece.</summary>
    public void Open(int charId, GearItem? gear)
    {
        (_selectedCharacterId, glove) = (charId, gear);
        sceneObject.active = gear != null;
        if (gear != null)
            Refresh();
    }

    public bool IsOpened() => sceneObject.active;

    /// <summary>Closes it; false when it was closed already.</summary>
    public bool OnEventBack()
    {
        var wasOpen = IsOpened();
        sceneObject.active = false;
        return wasOpen;
    }

    [Runtime]
    public bool ShowMaxLevel
    {
        get => toggleShowMaxLevel.value;
        set => toggleShowMaxLevel.value = value;
    }

    /// <summary>Bound to the switch that shows the last level.</summary>
    public void OnChangeShowMaxLevel()
    {
        if (glove is { } gear)
            UpdateOptions(gear);
    }

    /// <summary>Where more of the same comes from. Some gear can't be got, but only made.</summary>
    public void OnEquipInfoClick()
    {
        if (glove?.GearItemData is { } row && ItemObtainRouteTable.Instance.GetItemObtainRouteData(row.itemID) == null)
            UIPopupUtil.ShowCommonPopupWithStringID("Popup_GlovesGainPath_Title", row.acquisitionPath, isOK: true, null);
        else
            UIPopupShortcut.ShowMaterialDetailPopup(glove?.GearItemData);
    }

    /// <summary>Bound to the box that keeps a piece from being used up. A refusal takes the tick back.</summary>
    public void OnChangeMaterialSelection()
    {
        if (glove is not { } gear || _notMaterial.value == gear.NotMaterial)
            return;

        GameItemService.RequestGearNotMaterial(gear.sn, _notMaterial.value, (result, changed) =>
        {
            if (changed == null)
                UIPopupShortcut.CreateServerRequestFailed(result);
            else
                UIPanelManager.instance.TellCurrent<UIGearListItem>(item => item.OnRefreshGearItem(changed));
            if (glove?.sn == gear.sn)
                Open(_selectedCharacterId, changed ?? gear);
        });
    }

    /// <summary>Bound to the main button.</summary>
    public void OnClickGrow() => ChangeGloveAction(ModeOf(glove!, status));

    /// <summary>How a piece grows next.</summary>
    public static eGloveStatus NextOf(GearItem gear) => GearOverPowerManager.CanGearOverPower(gear) ? eGloveStatus.OverPower
        : !gear.IsMaxLevel ? eGloveStatus.Upgrade
        : gear.Rarity == (int)Rarity.Legendary && GearSetTable.Instance.IsCombinable(gear.id) ? eGloveStatus.OverFusion
        : eGloveStatus.Exchange;

    /// <summary>The screen on which it does.</summary>
    public static GameType ModeOf(GearItem gear, eGloveStatus status) => status switch
    {
        eGloveStatus.OverPower => GameType.GearOverPowerMode,
        eGloveStatus.OverFusion => GameType.OmegaOverFusionMode,
        eGloveStatus.OptionChange => GameType.GearOptionChangeMode,
        eGloveStatus.Exchange => GameType.GearGradeUpMode,
        _ => gear.Rarity >= (int)Rarity.OverPower ? GameType.GearRenovateUpgradeMode : GameType.GearUpgradeMode,
    };

    public void OnClickOptionChange() => ChangeGloveAction(GameType.GearOptionChangeMode);

    /// <summary>This one alone. Nobody sells what every boxer starts with.</summary>
    public void OnClickSell()
    {
        if (glove!.id == GameItemManager.DefaultGlove)
            UIPopupUtil.ShowCommonPopupWithStringID("Popup_GlovesSellFail_Title", "Popup_GlovesSellFail_Des_21001", isOK: true, null);
        else
        {
            UIGearSellPanel.Sell([glove], gold =>
            {
                Sounds.Play("Global_UI_GearBreak");
                ToastCommonRewardIcon.Create([new(RewardTypes.REWARD_GOLD, 0, gold)]).ShowCommonRewardIcon();
                UIPanelManager.instance.TellCurrent<UIGearManagementPanel>(panel => panel.Refresh());
            });
        }
    }

    public void OnClickEquip() => onClickEquip?.Invoke(glove!);

    public void OnClickUnEquip() => onClickUnequip?.Invoke(glove!, _targetCharacterId);

    public void OnClickPotential()
    {
        var group = GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupDataByGearUniqueID(glove!.UniqueUpgradeID);
        GameManager.Goto(GameSceneType.GearPotentialPowerMain,
            new() { { UIGearPotentialPowerMainPanel.FOCUSING_GEAR_POTENTIAL_POWER_GROUP_DATA_ID, group?.GearPotentialPowerGroupID ?? 0 } });
    }

    public void OnClickWatch() => GameManager.Goto(GameSceneType.MegaPunchPreview, Preview);

    Intent? Preview => glove?.Options.Find(option => option?.Type == GearOptionType.MEGAPUNCH_SKILL) is { paramInt: { } skill }
        ? MegaPunchPreviewMode.CreateContext(skill, glove.GearItemData?.partsName) : null;

    void Refresh()
    {
        var (gear, row) = (glove!, glove!.GearItemData!);
        _gearIcon.Init(gear, _selectedCharacterId, 1, showWearer: true, null);
        UpdateTitle(row);
        UpdateLevel(gear);
        ShowMaxLevel = false;
        UpdateOptions(gear);
        UpdateLock(gear);
        ShowComparison(gear);
        UpdateGearPotential(gear, row);
        UpdateGearUnlockOption(gear, row);
        _watch.active = Preview != null;
        RefreshEquipBtn(gear);
        RefreshButtonState(gear);
    }

    void UpdateTitle(GearItemData row)
    {
        _gloveName.SetTextWithId(row.nameID);
        stylePremium.Select($"{row.premiumGear}");
        _kind.text = GearTexts.Kind(row);
    }

    void UpdateLevel(GearItem gear)
    {
        var most = (int)ConstantTable.Instance[ConstantsType.GloveUpgradeMaxExp];
        var exp = gear.IsMaxLevel ? most : gear.Exp;
        _gloveLevel.text = GearTexts.Level(gear, _selectedCharacterId);
        _exp.DoRefresh([exp, most]);
        _expBar.value = exp / (float)most;
    }

    void UpdateOptions(GearItem gear)
    {
        options.Set(gear, _selectedCharacterId, ShowMaxLevel);
        UpdateGearSetOption(gear);
        modifyButton.active = ContentsUnlock.IsUnlock("GearModify") && GameManager.curGameMode?.ModeId != GameType.GearModifyMode
            && gear.Options.Exists(option => option?.GroupType == GearOptionGroupType.SUB);
    }

    /// <summary>What the piece gives together with others.</summary>
    void UpdateGearSetOption(GearItem gear) => gearSetOption.Set(GearSetTable.Instance.Find(gear.id), _selectedCharacterId, ShowMaxLevel, gear);

    void UpdateGearPotential(GearItem gear, GearItemData row)
    {
        gearSetPotentialPower.Set(gear, Refresh);
        _potential.active = GearPotentialPowerManager.isPotentialGear(row.UniqueUpgradeID) && ContentsUnlock.IsUnlock("GearPotentialPower");
    }

    void UpdateGearUnlockOption(GearItem gear, GearItemData row) => _overPowerGearUnlockOptionInfo.Set(row, gear.level);

    void UpdateLock(GearItem gear) => _notMaterial.value = gear.NotMaterial;

    void ShowComparison(GearItem gear)
    {
        var worn = AccountDataManager.UserData?.GetCharacterData(_selectedCharacterId) is { } boxer ? GearAdvice.WornInstead(boxer, gear) : null;
        var (now, then) = (worn == null ? 0 : CommonLogicFunc.GetMainGloveStat(worn), CommonLogicFunc.GetMainGloveStat(gear));
        var text = worn == null ? "" : StringTable.Instance.Format("Scene_Gear_Instead", StringTable.Instance.GetItem(worn.GearItemData!.nameID), now, then) ?? "";
        (_better.text, _worse.text) = then >= now ? (text, "") : ("", text);
    }

    void RefreshEquipBtn(GearItem gear)
    {
        var player = AccountDataManager.UserData;
        _targetCharacterId = player?.GetCharacterData(_selectedCharacterId)?.IsEquippedGear(gear) == true ? _selectedCharacterId
            : gear.id == GameItemManager.DefaultGlove ? -1 : player?.GetEquippedGearCharacterID(gear.sn) ?? -1;
        var isMain = player?.GetCharacterData(_targetCharacterId)?.IsMainGear(gear.sn) == true;
        (_equipButton.active, _unEquipButton.active, _main.active) = (_targetCharacterId < 0, _targetCharacterId > 0 && !isMain, isMain);
        _sellButton.active = _targetCharacterId < 0 && gear.Rarity != (int)Rarity.OmegaFusion;
    }

    void RefreshButtonState(GearItem gear)
    {
        var row = gear.GearItemData!;
        status = GameManager.curGameMode?.ModeId == GameType.GearModifyMode ? eGloveStatus.OptionChange : NextOf(gear);
        _growthCaption.SetTextWithId(status != eGloveStatus.OverPower ? $"Scene_Gear_Grow_{status}"
            : GearOverPowerTable.Instance.ContainsGear(gear.id) ? OVER_POWER_TITLE : RANDOM_OVER_POWER_TITLE);
        var state = status switch
        {
            eGloveStatus.Upgrade => CheckUpgrade(gear, row),
            eGloveStatus.Exchange => CheckCombine(row),
            _ => eUpgradeState.possible,
        };
        _growth.active = state == eUpgradeState.possible;
        _growthHint.text = _failGuides.TryGetValue(state, out var why) ? StringTable.Instance.GetItem(why) : "";
        _growthMark.active = GearUpgradeTutorialManager.instance.IsNext(gear);
    }

    /// <summary>Up to the last grade it takes other gear in.</summary>
    static eUpgradeState CheckUpgrade(GearItem gear, GearItemData row) => row.IsDisableUpgrade(DisableUpgrade.DisableLevelup) ? eUpgradeState.upgrade_disable
        : gear.Rarity < (int)Rarity.OverPower && !GameItemManager.GetGearsForSell(gear.GearType).Exists(sn => sn != gear.sn) ? eUpgradeState.upgrade_material : eUpgradeState.possible;

    static eUpgradeState CheckCombine(GearItemData row) =>
        row.GradeUpID == 0 ? eUpgradeState.combine_rarity : row.IsDisableUpgrade(DisableUpgrade.DisableCombine) ? eUpgradeState.combine_disable : eUpgradeState.possible;

    void ChangeGloveAction(GameType mode) => GameManager.ChangeGameMode(mode, new() { { TARGET_GEAR, glove }, { CHARACTER_ID, _selectedCharacterId } });
}
