namespace Game.Features.Gear.Rack;

/// <summary>The next level of a chip: what it takes, and what it makes of the combo and the options. The first level unlocks the chip.</summary>
public sealed class UIBioGearUpgradePanel : GearPanel
{
    const string STRINGID_MAT_COUNT_AVALIABLE = "Scene_GearRenovate_MaterialCount_Available", STRINGID_MAT_COUNT_UNAVALIABLE = "Scene_GearRenovate_MaterialCount_Unavailable";
    const string GEAR_NAME_AND_CURRENT_LEVEL = "Scene_GearUpgrade_Gear_NameAndCurrentLevel", SKILL_INFO_STRING_COLOR = "BioGearUpgradeReady_NextValue_Color";
    const string TOAST_NOT_ENOUGH_BASEITE = "Toast_BioGearUpgrade_Fail_NotEnough_BaseItem", TOAST_NOT_ENOUGH_MATERIAL = "Toast_BioGearUpgrade_Fail_NotEnough_Material";
    const string UNLOCK_BIOGEAR = "Popup_Equipinformation_Unlock_Button", UPGRADE_BIOGEAR = "Scene_BioGearUpgrade_Button_Upgrade_Text";

    BioGearItemData? _bioGearData;
    int _bioGearLevel;

    public UIBioGearItem _mainBioGear = null!;
    public UILabelHelper _prevBioGearNameAndLevel = null!, _resultBioGearLevel = null!;

    /// <summary>Missing for a chip that is still locked, and at the top level.</summary>
    public SceneObject _bioGearLevelResultObject = null!;

    /// <summary>Copies of the chip that there are, and how many it takes.</summary>
    public UILabelHelper _bioGearAmount = null!;
    public UIGearMaterialUpgrade[] _materialsGrid = [];
    public SceneObject _dontRequestMaterialLabelObject = null!;
    public UIBioGearSkillInfo _skillInfo = null!;
    public UIBioGearOption _options = null!;
    public UIPriceItem _levelUpButtonObject = null!;
    public UILabel _levelUpButtonLabel = null!;

    /// <summary>The player is led to a chip that he can open.</summary>
    public SceneObject _bioGearUnlockIndicator = null!;

    /// <summary>At the top level nothing is left to do here.</summary>
    public SceneObject _top = null!;

    BioInfo? Info => BioGearManager.instance.GetBioGearInfo(_bioGearData?.BioGearItemID ?? 0);

    BioGearUpgradeData? _bioGearUpgradeData => _bioGearData is { } row ? BioGearTable.Instance.GetBioUpgradeData(row.UpgradeKey, _bioGearLevel + 1) : null;

    List<UpgradeMaterialData> _materialStatusList => [.. (_bioGearUpgradeData?.GetMaterialItems() ?? []).Select(material => new UpgradeMaterialData(material.ID, material.VALUE))];

    bool _shortageBaseItem => (Info?.item_count ?? 0) < (_bioGearUpgradeData?.RequiredBioGearAmount ?? 0);

    bool _shortageMaterial => !_materialStatusList.TrueForAll(UIGearMaterialUpgrade.IsThere);

    /// <summary>What a click says while something lacks.</summary>
    string _toastMessageStringID => _shortageBaseItem ? TOAST_NOT_ENOUGH_BASEITE : TOAST_NOT_ENOUGH_MATERIAL;

    public override void HandleContext(Intent it) => _bioGearData = it.Get(BioGearManager.BIOGEAR_DATA_STRING) ?? _bioGearData;

    public override IBackup Backup() => new BackupData(_bioGearData);

    /// <summary>Whoever went for materials comes back to his chip.</summary>
    public override void Restore(IBackup? backup)
    {
        _bioGearData = (backup as BackupData)?.Chip ?? _bioGearData;
        Refresh();
    }

    public override void Refresh()
    {
        if (_bioGearData is not { } row)
            return;

        _bioGearLevel = Info?.item_level ?? 0;
        var step = _bioGearUpgradeData;
        _mainBioGear.InitBioGear(row, null);
        _prevBioGearNameAndLevel.SetTextWithId(GEAR_NAME_AND_CURRENT_LEVEL, [StringTable.Instance.GetItem(row.BioGearName), Math.Max(1, _bioGearLevel)]);
        _bioGearLevelResultObject.active = _bioGearLevel > 0 && step != null;
        _resultBioGearLevel.DoRefresh([_bioGearLevel + 1]);
        var next = step == null ? _bioGearLevel - 1 : _bioGearLevel;
        _skillInfo.RefreshUpgradeSkillInfo(row, next, SKILL_INFO_STRING_COLOR);
        _options.RefreshOptions(row, next + 1, isColorChange: true, null, isMaxLevel: false);
        ShowMaterials(step);
        _top.active = step == null;
        _bioGearUnlockIndicator.active = BioGearManager.instance.CheckUnlockIndicatorActive(row);
    }

    public void OnClickLevelUp()
    {
        if (Info is not { } info || _bioGearUpgradeData is not { } step)
            return;

        var isUnlock = _bioGearLevel == 0;
        ResourceShortage.CheckSoftCurrency(step.GoldPrice, () => Request(isCash: false), () => Request(isCash: true));

        void Request(bool isCash) =>
            BioGearService.RequsetBioUpgrade(info.item_id, isCash, (resultLevel, resultBioData) => OnResponseLevelUpPacket(resultLevel, resultBioData, isUnlock));
    }

    void OnResponseLevelUpPacket(int resultLevel, BioGearItemData resultBioData, bool isUnlock)
    {
        Sounds.Play("Global_UI_Gear_Upgrade");
        UIBioGearUpgradeResultPopup.Show(resultBioData, resultLevel, isUnlock);
        if (!isGone && sceneObject.isShown)
            Refresh();
    }

    public void OnClickMaterialButton() => UIGearGradeUpMaterialPopup.Show();

    /// <summary>Where copies come from.</summary>
    public void OnClickAcquisition() => UIPopupUtil.ShowCommonPopupWithStringID(
        "Tooltip_BioGearUpgrade_AcquisitionMethodGuide_Title", "Tooltip_BioGearUpgrade_AcquisitionMethodGuide_Desc", isOK: true, null);

    void ShowMaterials(BioGearUpgradeData? step)
    {
        var materials = _materialStatusList;
        _bioGearAmount.sceneObject.active = step != null;
        _bioGearAmount.SetTextWithId(_shortageBaseItem ? STRINGID_MAT_COUNT_UNAVALIABLE : STRINGID_MAT_COUNT_AVALIABLE, [Info?.item_count ?? 0, step?.RequiredBioGearAmount ?? 0]);
        for (var i = 0; i < _materialsGrid.Length; i++)
            _materialsGrid[i].Show(materials.ElementAtOrDefault(i));
        _dontRequestMaterialLabelObject.active = step != null && materials.Count == 0;

        _levelUpButtonObject.sceneObject.active = step != null;
        _levelUpButtonLabel.SetTextWithId(_bioGearLevel > 0 ? UPGRADE_BIOGEAR : UNLOCK_BIOGEAR);
        _levelUpButtonObject.SetPrice(RewardTypes.REWARD_GOLD, step?.GoldPrice ?? 0, _toastMessageStringID);
        _levelUpButtonObject.IsEnabled = !_shortageBaseItem && !_shortageMaterial;
    }

    sealed record BackupData(BioGearItemData? Chip) : IBackup;
}
