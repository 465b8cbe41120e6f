namespace Game.Features.Gear.Pieces;

/// <summary>The picture of a design of gear on the ground of its grade.</summary>
public class UIGearSlotData : SceneComponent
{
    public UISprite? _iconImage;

    /// <summary>Stands for gear that is not decided yet.</summary>
    public SceneObject? _unknownImage;
    public UISprite? _background;
    public GradeMarks? grade;
    public SceneObject? _overPowerFX;
    public UILabelHelper? _labelRarity, _typeLabel;

    public void Init(GearItemData itemData)
    {
        _unknownImage?.active = false;
        _iconImage?.sceneObject.active = true;
        _iconImage.SetSprite(itemData.iconName);
        _iconImage?.color = GradeMarks.PictureOf(itemData.rarity);
        SetBackground(itemData.rarity);
        _typeLabel?.SetTextWithId(itemData.mainOptionTypeString);
        SetGrey(false);
    }

    public void InitUnknownGear(int rarity)
    {
        _iconImage?.sceneObject.active = false;
        _unknownImage?.active = true;
        SetBackground(rarity);
        _typeLabel?.DoRefresh([""]);
    }

    public void SetGrey(bool isGrey)
    {
        foreach (var sprite in new[] { _iconImage, _background })
            sprite?.shaderEffect = isGrey ? Engine.UIShaderEffectType.Grayscale : Engine.UIShaderEffectType.None;
    }

    void SetBackground(int rarity)
    {
        if (UIPresetDataContainer.instance.GetGearIconStyle((Rarity)rarity) is not { } style)
            return;

        _labelRarity?.SetTextWithId(style.stringId);
        _background?.spriteName = style.spriteName;
        _background?.color = style.backgroundColor;
        grade?.Show(rarity);
        _overPowerFX?.active = (Rarity)rarity == Rarity.OverPower;
    }
}
