namespace Game.UI.Widgets.Items;

/// <summary>A piece of gear on the ground of its grade: one that somebody owns, with its level, or a row of the catalogue.</summary>
public class UIGearItem : SceneComponent
{
    const string STRINGID_ICON_MAX = "Icon_Equip_LvMax", STRINGID_ICON_GEARICON_LV = "Common_GearIcon_Lv";
    const string STRINGID_ICON_COLORGUIDE_NORMAL = "Icon_ColorGuide_Normal", STRINGID_ICON_COLORGUIDE_SPONSOR = "Icon_ColorGuide_Sponsor";

    public delegate void OnPressGearItem(UIGearItem item);
    public delegate void OnClickGearItem(UIGearItem item);

    int _selectedCharacterId;
    bool _ignoreRarityBG;

    public UISprite? _gearIconSprite, _backgroundSprite;
    public GradeMarks? grade;
    public SceneObject? _overPowerFX;
    public UILabelHelper? labelMainOptionType, labelRarity, _gearPotentialCountLabel, _gearRewardCount;

    /// <summary>The level in one text, with a key for each of its two states, or in three labels.</summary>
    public UILabelHelper? labelLevel, newlabelLevel, _maxLvLabel, _lvTextLabel;
    public string stringIdLevel = "", stringIdLevelMax = "";

    [Runtime] public OnPressGearItem? onPress;
    [Runtime] public OnClickGearItem? onClick;

    /// <summary>The owned piece; none for a row of the catalogue.</summary>
    [Runtime] public GearItem? Target { get; set; }

    [Runtime] public GearItemData? ItemData { get; set; }

    public virtual void Set(int gearItemId) => Set(null, GearItemTable.Instance.Get(gearItemId));

    public virtual void Set(GearItem target, int charId)
    {
        _selectedCharacterId = charId;
        Set(target, target.GearItemData);
    }

    public virtual void Set(GearItemData? itemData, bool ignoreRarityBG)
    {
        _ignoreRarityBG = ignoreRarityBG;
        Set(null, itemData);
    }

    public virtual void Invalidate()
    {
        UpdateGearIcon();
        UpdateMainOptionType();
        UpdateLevel();
        UpdateRarity();
        UpdatePotentialCount();
    }

    public void UpdateItemCount(int value)
    {
        _gearRewardCount?.DoRefresh([value]);
        _gearRewardCount?.sceneObject.active = value > 0;
    }

    public void OnPress() => onPress?.Invoke(this);

    public void OnClick() => onClick?.Invoke(this);

    public virtual void UpdatePotentialCount()
    {
        var count = Target != null && GearOptionUnlockConditionTable.Instance.GetGearOptionUnlockConditionDatas(Target.UniqueUpgradeID) != null
            ? Target.activeGearPotentialCount : 0;
        _gearPotentialCountLabel?.sceneObject.active = count > 0;
        _gearPotentialCountLabel?.DoRefresh([count]);
    }

    public virtual void UpdateGearIcon()
    {
        _gearIconSprite.SetSprite(ItemData?.iconName);
        _gearIconSprite?.color = GradeMarks.PictureOf(ItemData?.rarity ?? 0);
    }

    public virtual void UpdateMainOptionType()
    {
        var text = string.IsNullOrEmpty(ItemData?.mainOptionTypeString) ? "" : StringTable.Instance.GetItem(ItemData.mainOptionTypeString);
        labelMainOptionType?.sceneObject.active = text.Length > 0;
        labelMainOptionType?.DoRefresh([text]);
    }

    public virtual void UpdateLevel()
    {
        var hasLevel = Target != null;
        foreach (var label in new[] { labelLevel, newlabelLevel, _lvTextLabel, _maxLvLabel })
            label?.sceneObject.active = hasLevel && (label != _maxLvLabel || Target!.IsMaxLevel);
        if (Target == null)
            return;

        // The sponsor's levels are in the number, but they make no gear reach its last level.
        var total = Target.GetTotalLevel(_selectedCharacterId);
        var isLifted = Target.GetBrandLevel(_selectedCharacterId) != 0;
        var color = isLifted ? STRINGID_ICON_COLORGUIDE_SPONSOR : STRINGID_ICON_COLORGUIDE_NORMAL;
        newlabelLevel?.SetTextWithId(color, [total]);
        _lvTextLabel?.SetTextWithId(color, [StringTable.Instance.GetItem(STRINGID_ICON_GEARICON_LV)]);
        if (Target.IsMaxLevel)
            _maxLvLabel?.SetTextWithId(color, [StringTable.Instance.GetItem(STRINGID_ICON_MAX)]);

        labelLevel?.SetTextWithId(Target.IsMaxLevel ? stringIdLevelMax : stringIdLevel, [total]);
        if (isLifted)
            labelLevel?.SetTextWithId(STRINGID_ICON_COLORGUIDE_SPONSOR, [labelLevel.Text]);
    }

    public virtual void UpdateRarity()
    {
        if (ItemData == null)
            return;
        var rarity = (Rarity)ItemData.rarity;
        if (labelRarity != null)
            UIPresetDataContainer.instance.SetGearIconStyle(labelRarity, _backgroundSprite, rarity, _ignoreRarityBG);
        else if (!_ignoreRarityBG && UIPresetDataContainer.instance.GetGearIconStyle(rarity) is { } style)
        {
            _backgroundSprite?.spriteName = style.spriteName;
            _backgroundSprite?.color = style.backgroundColor;
        }
        grade?.Show(ItemData.rarity);
        _overPowerFX?.active = rarity == Rarity.OverPower;
    }

    void Set(GearItem? target, GearItemData? row)
    {
        (Target, ItemData) = (target, row);
        _gearRewardCount?.sceneObject.active = false;
        _overPowerFX?.active = false;
        Invalidate();
    }
}
