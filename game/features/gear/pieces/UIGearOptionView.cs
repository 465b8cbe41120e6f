namespace Game.Features.Gear.Pieces;

/// <summary>All that a piece can do: its options, and the potentials that its design may open.</summary>
public sealed class UIGearOptionView : SceneComponent
{
    public UIGearOptionContainer _optionList = null!;
    public UIGearPotential _gearPotential = null!;

    /// <param name="before">What the piece was made of: what that could do stands beside it.</param>
    public void Set(GearItem gear, int charId, GearItem? before = null)
    {
        _optionList.Compare(gear, before, charId);
        _gearPotential.Set(gear);
    }
}
