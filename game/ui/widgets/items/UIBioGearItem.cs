namespace Game.UI.Widgets.Items;

/// <summary>One bio gear: its picture, its level when the player has it, and whom it suits.</summary>
public class UIBioGearItem : SceneComponent
{
    const string BIOGEAR_LEVEL_VALUE_STRINGID = "BioGearItem_Level_Value";

    protected BioGearItemData? _bioData;
    protected BioInfo? _bioInfo;
    Action<UIBioGearItem>? _onClickInventoryItem;

    public SceneObject? _levelMaxObject, _selectedMarkObject, _lockObject, _background_NotAcquired;
    public UISprite? _gearIconSprite, _backgroundSprite;
    public GradeMarks? grade;
    public UILabelHelper? _labelRarity, _labelLevel, _receiveItemCount;

    /// <summary>Holds level and mark.</summary>
    public SceneObject? _labelLevelObject;
    public UICostumeDependencyIcon? _charIcon;

    [Runtime] public BioGearItemData? BioGearData => _bioData;
    [Runtime] public BioInfo? BioInfoData => _bioInfo;

    public virtual void InitBioGear(BioGearItemData gearData, Action<UIBioGearItem>? onClick)
    {
        _onClickInventoryItem = onClick;
        RefreshBioGear(gearData, true);
    }

    public void SetBioInfo(BioInfo info)
    {
        (_bioData, _bioInfo, _onClickInventoryItem) = (BioGearTable.Instance.GetBioGear(info.item_id), info, null);
        RefreshBioGear(true, true);
    }

    /// <summary>One of a choice: so many copies of it.</summary>
    public void InitCatalogueBioGear(BioGearItemData gearData, int amount, Action<UIBioGearItem>? onClick)
    {
        (_bioData, _onClickInventoryItem) = (gearData, onClick);
        RefreshBioGear(isDefaultLevel: false, isActiveLevelUI: false);
        RefreshBioGearReceiveCount(amount);
    }

    /// <summary>A chip in the showcase: grey, with a word for it, while the player never had it.</summary>
    public void InitDictionary(BioGearItemData gearData, bool showColorIcon, Action<UIBioGearItem>? click_listener)
    {
        InitCatalogueBioGear(gearData, 0, click_listener);
        _background_NotAcquired?.active = !showColorIcon;
        foreach (var sprite in new[] { _gearIconSprite, _backgroundSprite })
            sprite?.shaderEffect = showColorIcon ? Engine.UIShaderEffectType.None : Engine.UIShaderEffectType.Grayscale;
        _charIcon?.SetEffectType((int)(showColorIcon ? Engine.UIShaderEffectType.None : Engine.UIShaderEffectType.Grayscale));
    }

    /// <summary>With its level, when the player has one.</summary>
    public virtual void RefreshBioGear(BioGearItemData? gearData, bool isAcitveLevel)
    {
        _bioData = gearData;
        if (gearData != null && isAcitveLevel)
            _bioInfo = BioGearManager.available ? BioGearManager.instance.GetBioGearInfo(gearData.BioGearItemID) : null;
        RefreshBioGear(isAcitveLevel, true);
    }

    /// <param name="isDefaultLevel">The player's own level; else it stands at the first.</param>
    public void RefreshBioGear(bool isDefaultLevel, bool isActiveLevelUI)
    {
        if (_bioData == null)
            return;

        _receiveItemCount?.sceneObject.active = false;
        _gearIconSprite.SetSprite(_bioData.BioGearIcon);
        _backgroundSprite.SetSprite(string.Format(CultureInfo.InvariantCulture, BioGearManager.BIOGEAR_BACKGROUND_SPRITE_NAME, _bioData.BioGearGrade));
        grade?.Show(_bioData.BioGearGrade);
        _labelRarity?.SetTextWithId(string.Format(CultureInfo.InvariantCulture, BioGearManager.BIOGEAR_RARITY_LABEL_STRINGID, _bioData.BioGearGrade));

        RefreshBioGearLevel(_bioData, isDefaultLevel ? _bioInfo?.item_level ?? 0 : 1, isActiveLevelUI);
        RefreshCharacterIcon(_bioData);
    }

    void RefreshBioGearLevel(BioGearItemData row, int level, bool isActiveLevelUI)
    {
        var isLocked = isActiveLevelUI && level == 0;
        _lockObject?.active = isLocked;
        _labelLevelObject?.active = isActiveLevelUI && !isLocked;
        _levelMaxObject?.active = level == BioGearManager.GetBioGearMaxLevel(row.BioGearItemID);
        _labelLevel?.SetTextWithId(BIOGEAR_LEVEL_VALUE_STRINGID, [level]);
    }

    void RefreshCharacterIcon(BioGearItemData row) => _charIcon.ShowWearer(row);

    /// <summary>Hidden for none.</summary>
    public void RefreshBioGearReceiveCount(int count)
    {
        _receiveItemCount?.DoRefresh([count]);
        _receiveItemCount?.sceneObject.active = count != 0;
    }

    public void SetSelectedMarkObject(bool isSelected) => _selectedMarkObject?.active = isSelected;

    public virtual void OnClickItem() => _onClickInventoryItem?.Invoke(this);
}

/// <summary>Whom a bio gear suits.</summary>
static class BioGearWearer
{
    /// <summary>Nothing when it suits everybody.</summary>
    public static void ShowWearer(this UICostumeDependencyIcon? icon, BioGearItemData row)
    {
        var wearer = row.BioGearEquipCondition;
        if (icon == null)
            return;
        if (wearer == (int)eTargetBody.all_Body)
            icon.Hide();
        else if (wearer > (int)eTargetBody.all_Body)
            icon.SetIcon(wearer);
        else
            icon.SetIcon($"Icon_BodyType_{(eTargetBody)wearer}");
    }
}
