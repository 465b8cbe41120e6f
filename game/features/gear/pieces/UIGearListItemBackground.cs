namespace Game.Features.Gear.Pieces;

/// <summary>The ground of gear, by its grade. Gear beyond all grades glows.</summary>
public sealed class UIGearListItemBackground : SceneComponent
{
    public UISprite _bgRarity = null!;
    public GradeMarks? grade;
    public SceneObject? _overPowerFX;
    public UILabelHelper? _labelRarity;

    public void SetBackground(int rarity)
    {
        if (UIPresetDataContainer.instance.GetGearIconStyle((Rarity)rarity) is not { } style)
            return;

        _labelRarity?.SetTextWithId(style.stringId);
        (_bgRarity.spriteName, _bgRarity.color) = (style.spriteName, style.backgroundColor);
        grade?.Show(rarity);
        _overPowerFX?.active = (Rarity)rarity == Rarity.OverPower;
    }
}
