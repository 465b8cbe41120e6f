namespace Game.Features.Gear.Sets;

/// <summary>What the power of a set is worth in a grade.</summary>
public sealed class UIOmegaGradeLine : SceneComponent
{
    public UILabel _grade = null!, _value = null!;
    public SceneObject _isReached = null!;

    public void Show(OmegaLaboratoryData row, int rarity, int reached)
    {
        _grade.text = GearTexts.Grade(rarity);
        _value.text = GearOptionTexts.GetOptionValueString(row.GetOption(rarity), 1);
        _isReached.active = rarity == reached;
    }
}
