namespace Game.Features.Gear.Manage;

/// <summary>Shows one thing in full beside the list, until the player goes back.</summary>
public interface IGearManagementDetailView
{
    bool IsOpened();

    /// <summary>Closes it; false when it was closed already.</summary>
    bool OnEventBack();
}

/// <summary>A sheet with whatever a boxer can wear or use, in full.</summary>
public sealed class UIGearDetailSheet : SceneComponent, IGearManagementDetailView
{
    public UIGearDetailView _gear = null!;
    public UISponsorDetailView _sponsor = null!;
    public UIOmegaDetailView _omega = null!;
    public UIBioGearDetailView _bioGear = null!;

    /// <param name="item">A piece of gear, or the row of a sponsor, an omega set or a chip; none closes it.</param>
    public void Open(int charId, object? item, Action onChange)
    {
        sceneObject.active = item != null;
        _gear.Open(charId, item as GearItem);
        _sponsor.Open(charId, item as VipData, onChange);
        _omega.Open(charId, item as OmegaLaboratoryData, onChange);
        _bioGear.Open(charId, item as BioGearItemData);
    }

    public bool IsOpened() => sceneObject.active;

    public bool OnEventBack()
    {
        var wasOpen = IsOpened();
        sceneObject.active = false;
        return wasOpen;
    }

    public void OnClickClose() => OnEventBack();
}
