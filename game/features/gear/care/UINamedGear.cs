namespace Game.Features.Gear.Care;

/// <summary>A piece by its picture, name and kind, so that a question leaves no doubt which one it is about.</summary>
public sealed class UINamedGear : SceneComponent
{
    public UIGearListItem tile = null!;
    public UILabel gearName = null!, kind = null!;

    public void Show(GearItem? gear)
    {
        sceneObject.active = gear?.GearItemData != null;
        if (gear?.GearItemData is not { } row)
            return;

        tile.Init(gear, GearBoxer.Id, 1, showWearer: false, null);
        gearName.SetTextWithId(row.nameID);
        kind.text = GearTexts.Kind(row);
    }
}
