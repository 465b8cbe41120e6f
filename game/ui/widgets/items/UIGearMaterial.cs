namespace Game.UI.Widgets.Items;

/// <summary>Something that gear is improved with, on the ground of its grade.</summary>
public class UIGearMaterial : SceneComponent
{
    Action? _onClickFunc;

    public UISprite? _itemSprite, background;
    public GradeMarks? grade;
    public UILabelHelper? labelMainOptionType, labelRarity, _materialItemCount;

    /// <summary>Turns the number of a grade into the key of its name.</summary>
    public string formatRarityName = "Common_EquipGrade_{0:d}";

    /// <summary>Has a look for each grade, by name.</summary>
    public UIWidgetStyleController? rarityStyle;

    [Runtime] public GearMaterialData? ItemData { get; private set; }

    public UILabelHelper? MaterialItemCount => _materialItemCount;
    public UILabelHelper? MaterialOptionType => labelMainOptionType;

    public virtual void Set(GearMaterialData itemData, Action? onClick)
    {
        (ItemData, _onClickFunc) = (itemData, onClick);
        Invalidate();
    }

    public virtual void Invalidate()
    {
        UpdateIcon();
        UpdateMainOptionType();
        UpdateRarity();
    }

    public virtual void UpdateIcon()
    {
        _itemSprite?.sceneObject.active = true;
        _itemSprite.SetSprite(ItemData?.iconName);
    }

    public virtual void UpdateMainOptionType()
    {
        labelMainOptionType?.DoRefresh([string.IsNullOrEmpty(ItemData?.MaterialTypeDesc) ? "" : StringTable.Instance.GetItem(ItemData.MaterialTypeDesc)]);
        labelMainOptionType?.sceneObject.active = true;
    }

    public virtual void UpdateRarity()
    {
        var rarity = (Rarity)(ItemData?.RarityValue ?? 0);
        labelRarity?.SetTextWithId(string.Format(CultureInfo.InvariantCulture, formatRarityName, rarity));
        rarityStyle?.Select($"{rarity}");
        background?.spriteName = UIPresetDataContainer.instance.GetGearIconStyle(rarity)?.spriteName ?? background.spriteName;
        grade?.Show((int)rarity);
    }

    /// <summary>Shown for 0 too.</summary>
    public void UpdateItemCount(int value)
    {
        _materialItemCount?.DoRefresh([value]);
        _materialItemCount?.sceneObject.active = true;
    }

    public void OnClickMaterial() => _onClickFunc?.Invoke();
}
