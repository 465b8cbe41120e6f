namespace Game.Features.Gear.Work;

/// <summary>
/// Lifts a legendary piece at its last level beyond all grades: into one that is known, or by luck into one of several. Whoever pays more
/// makes one of those likelier.
/// </summary>
public sealed class UIGearOverPowerPanel : GearWorkPanel
{
    public enum eOverPowerMode
    {
        Definite = 0, Random,
    }

    const string NOT_ENOUGH_MATERIAL = "Scene_GearOverPower_FeedbackToast_NotEnoughMaterail", RANDOM_NOT_ENOUGH_MATERIAL = "Scene_GearRandomOverPower_FeedbackToast_NotEnoughMaterail";

    eOverPowerMode _currentMode;
    GearItemData? _targetGearItemData, _percentageUpGearData;

    /// <summary>The result as it will be.</summary>
    GearItem? _dummyGearItem;
    long _price;

    /// <summary>The way that a piece lacks tells why it is closed.</summary>
    public UITabButton[] _tabButtonList = [];

    /// <summary>What it becomes, and in its place what luck may bring.</summary>
    public SceneObject _overPowerPanel = null!, _randomOverPowerPanel = null!;
    public UIGearListItem _targetGearItem = null!, _randomTargetGearItem = null!;
    public UILabel _targetName = null!, _targetKind = null!;
    public UILabelHelper _levels = null!;
    public UIGearUnlockedOption _unlockOptionIconGrid = null!;
    public UIGearMaterialUpgrade[] _materials = [];
    public UIPriceItem _priceButton = null!;
    public UILabel _priceCaption = null!;

    /// <summary>Only where the law wants chances to be shown.</summary>
    public SceneObject _probability = null!;

    /// <summary>The result that shall come more often.</summary>
    public UILabelHelper _percentageUpLabel = null!;

    /// <summary>It is known what it becomes.</summary>
    bool _isExclusiveGear => GearOverPowerTable.Instance.ContainsGear(curItem?.id ?? 0);

    /// <summary>What the gear is for says what luck may bring.</summary>
    MainOptionType _baseGloveType => curItem?.GearItemData?.mainOptionType ?? MainOptionType.ANY;

    public override void HandleContext(Intent it)
    {
        base.HandleContext(it);
        _currentMode = _isExclusiveGear ? eOverPowerMode.Definite : eOverPowerMode.Random;
        _percentageUpGearData = null;
    }

    public override IBackup Backup() => new BackUpdata(base.Backup(), _currentMode, _percentageUpGearData);

    public override void Restore(IBackup? backup)
    {
        if (backup is not BackUpdata data)
            return;

        (_currentMode, _percentageUpGearData) = (data.Mode, data.percentageUpGearData);
        base.Restore(data.Item);
    }

    /// <summary>The potentials stay open beyond the last grade.</summary>
    public void OnClickGearPotentialPowerInfoButton() => GameManager.Goto(GameSceneType.GearPotentialPowerMain);

    public void OnClickProbabiltyDetail() => UIPopupManager.instance.OnOpenProbabiltyDetail();

    public void OnClickTab(eOverPowerMode mode)
    {
        (_currentMode, _percentageUpGearData) = (mode, null);
        Refresh();
    }

    public void OnClickPercentageUPGearChangeButton() => UIPopupShortcut.ShowOverPowerPercentageUpPopup(_baseGloveType, _percentageUpGearData, row =>
    {
        _percentageUpGearData = row;
        Refresh();
    });

    public void OnClickRequestOverPower()
    {
        if (curItem is not { } gear)
            return;
        if (_materialShortage)
        {
            (_currentMode == eOverPowerMode.Definite ? NOT_ENOUGH_MATERIAL : RANDOM_NOT_ENOUGH_MATERIAL).ShowToast();
            UIGearMaterialUpgrade.LeadToMissing(_statusList);
        }
        else if (UIPopupShortcut.CheckMoney(_price, PriceType))
        {
            if (_currentMode == eOverPowerMode.Definite)
                GameItemManager.instance.RequestGearOverPower(GearBoxer.Id, gear.id, gear.sn, OnGradeUpDone);
            else
                GameItemManager.instance.RequestGearRandomOverPower(GearBoxer.Id, gear.id, gear.sn, RandomRecipe!.ID, _percentageUpGearData?.itemID ?? 0, OnGradeUpDone);
        }

        void OnGradeUpDone(GearItem result) => UIGearExchangeResultPopup.Show(result, gear);
    }

    /// <summary>What a design can do.</summary>
    void OnClickTargetGear() => UIPopupShortcut.ShowGearDetailPopup(_targetGearItemData, onlyThis: true);

    protected override void ShowGear(GearItem gear, GearItemData row)
    {
        var isKnown = _currentMode == eOverPowerMode.Definite;
        ShowTabs();
        _targetGearItemData = GearItemTable.Instance.Get(isKnown ? GearOverPowerTable.Instance.GetTargetGearID(gear.id) : _percentageUpGearData?.itemID ?? 0);
        (_overPowerPanel.active, _randomOverPowerPanel.active) = (isKnown, !isKnown);
        if (_targetGearItemData is { } known)
        {
            // The piece keeps its level, its potentials, and what a sponsor adds.
            _dummyGearItem = new GearItem { id = known.itemID, level = gear.level };
            AccountDataManager.UserData?.Lift(_dummyGearItem);
            _targetGearItem.Init(_dummyGearItem, GearBoxer.Id, 1, showWearer: false, null);
        }

        _targetGearItem.onClick = _ => OnClickTargetGear();
        _targetName.SetTextWithId(_targetGearItemData?.nameID ?? "");
        if (_targetGearItemData == null)
            _randomTargetGearItem.InitUnknownGearItem((int)Rarity.OverPower, null);
        else
            _randomTargetGearItem.Init(_targetGearItemData, GearBoxer.Id);
        _randomTargetGearItem.onClick = _ => OnClickTargetGear();
        _targetKind.text = GearTexts.Grade((int)Rarity.OverPower);
        _levels.DoRefresh([gear.level, CommonLogicFunc.GetGearCurMaxUpgradeLevel((int)Rarity.OverPower)]);
        _unlockOptionIconGrid.sceneObject.active = _targetGearItemData != null;
        if (_targetGearItemData is { } target)
            _unlockOptionIconGrid.Set(target, gear.level);

        _percentageUpLabel.SetTextWithId(_percentageUpGearData == null
            ? "Scene_GearOverPower_NoRateUp" : "Scene_GearOverPower_RateUp", [StringTable.Instance.GetItem(_percentageUpGearData?.nameID ?? ""), ChanceOfChosen()]);
        var statusList = _statusList;
        for (var i = 0; i < _materials.Length; i++)
            _materials[i].Show(statusList.ElementAtOrDefault(i));
        _price = isKnown ? GameCustomTable.Instance.GetGearOverPowerMaterialValue() : GameCustomTable.Instance.GetGearRandomOverPower_MaterialValue();
        _priceButton.SetPrice(PriceType, (int)_price);
        _priceCaption.SetTextWithId(isKnown ? "Scene_GearOverPower_Button_OverPower" : "Scene_GearRandomOverPower_Button_OverPower");
        _probability.active = !isKnown && QuorinsNative.IsDomestic();
    }

    string PriceType => _currentMode == eOverPowerMode.Definite ? GameCustomTable.Instance.GetGearOverPower_MaterialType() : GameCustomTable.Instance.GetGearRandomOverPower_MaterialType();

    GearRandomOverPowerData? RandomRecipe => curItem is { } gear ? GearRandomOverPowerTable.Instance.GetRandomOverPowerDataByMaterialGearID(gear.id) : null;

    /// <summary>What it takes.</summary>
    List<UpgradeMaterialData> _statusList => (_currentMode == eOverPowerMode.Definite ? GearOverPowerTable.Instance.GetUpgradeMaterialDataList(curItem?.id ?? 0)
        : _percentageUpGearData == null ? RandomRecipe?.MaterialItems : RandomRecipe?.RandomMaterialItems) ?? [];

    bool _materialShortage => !_statusList.TrueForAll(UIGearMaterialUpgrade.IsThere);

    /// <summary>In percent.</summary>
    int ChanceOfChosen() => RandomRecipe is { } recipe && _percentageUpGearData is { } chosen
        && GearRandomOverPowerTable.Instance.GetResultGearIDByRandomOverPowerGroupID(recipe.ResultGroupID)?.Find(row => row.ResultGearID == chosen.itemID) is { } result
        ? (int)Math.Round(100 * GearRandomOverPowerTable.Instance.GetChance(result, chosen.itemID)) : 0;

    void ShowTabs()
    {
        for (var i = 0; i < _tabButtonList.Length; i++)
        {
            var mode = (eOverPowerMode)i;
            _tabButtonList[i].enabled = mode == eOverPowerMode.Definite ? _isExclusiveGear : RandomRecipe != null;
            _tabButtonList[i].SetDisableToastMessageStringID(
                mode == eOverPowerMode.Definite ? "Toast_GearOverPower_TabBtn_GearOverPower_NotAllow" : "Toast_GearOverPower_TabBtn_GearRandomOverPower_NotAllow");
            _tabButtonList[i].isChecked = mode == _currentMode;
            _tabButtonList[i].onTrigger = _ => OnClickTab(mode);
        }
    }

    sealed record BackUpdata(IBackup Item, eOverPowerMode Mode, GearItemData? percentageUpGearData) : IBackup;
}
