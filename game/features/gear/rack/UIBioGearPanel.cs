namespace Game.Features.Gear.Rack;

/// <summary>All chips, for the gloves of one boxer.</summary>
public sealed class UIBioGearPanel : GearPanel
{
    public UIBioGearRack _bioRack = null!;
    public UIGearBoxerBar _boxer = null!;

    public override void Refresh()
    {
        _boxer.Refresh();
        _bioRack.Init(GearBoxer.Id);
    }
}
