namespace Game.UI.Widgets.Rewards;

/// <summary>A piece of clothing on the ground of its grade. One that others cover is half transparent.</summary>
public sealed class UICostumeItem : SceneComponent
{
    CostumeType _costumeType;

    public UISprite? iconSprite, background;
    public UILabelHelper? labelType, labelRarity;
    public GradeMarks? grade;

    /// <summary>Shown when it covers other pieces.</summary>
    public SceneObject? costumeIcon;

    /// <summary>The owned piece; none for a row of the catalogue.</summary>
    [Runtime] public GameItem? Target { get; private set; }

    [Runtime] public CostumeItemData? ItemData { get; private set; }

    [Runtime] public int selectedCharacterId { get; private set; }

    public void Set(int charId, GameItem target)
    {
        (Target, ItemData, selectedCharacterId) = (target, CostumeItemTable.Instance.Get(target.id), charId);
        Invalidate();
    }

    /// <summary>Without a row it is what the boxer wears there by default.</summary>
    public void Set(int charId, CostumeItemData? itemData, CostumeType type)
    {
        Target = null;
        ItemData = itemData;
        selectedCharacterId = charId;
        _costumeType = type;
        Invalidate();
    }

    public void Invalidate()
    {
        UpdateCostumeIcon();
        UpdateRarity();
        labelType?.Text = "";
    }

    void UpdateCostumeIcon()
    {
        if (ItemData == null && _costumeType != CostumeType.All)
            ItemData = CharacterBuildUtility.ConvertInventoryToCostume(CharacterBuildUtility.GetDefaultCostumeItem(selectedCharacterId, _costumeType));

        iconSprite?.alpha = ItemData == null ? 0 : IsCovered(ItemData) ? 0.5f : 1;
        iconSprite.SetSprite(ItemData?.iconName);
        costumeIcon?.active = ItemData is { intrudeParts: not 0 };
    }

    void UpdateRarity()
    {
        var rarity = ItemData?.rarity ?? (int)Rarity.Common;
        if (UIPresetDataContainer.instance.GetGearIconStyle((Rarity)rarity) is { } style)
        {
            background?.spriteName = style.spriteName;
            labelRarity?.SetTextWithId(style.stringId);
        }
        labelRarity?.sceneObject.active = ItemData != null;
        grade?.Show(rarity);
    }

    bool IsCovered(CostumeItemData costume) => AccountDataManager.UserData?.GetCharacterData(selectedCharacterId) is { } boxer
        && CharacterBuildUtility.isHideCostume(CharacterBuildUtility.ConvertCostumeItemList(boxer.GetEquippedCostumeInventoryItems()), costume);
}
