namespace Game.Features.Gear.Gloves;

/// <summary>Says in which place a boxer wears a piece.</summary>
public sealed class UIGloveEquipMark : SceneComponent
{
    public UILabel _label = null!;

    /// <param name="slotIdx">0 where it only matters that somebody wears it.</param>
    public void Init(int slotIdx)
    {
        sceneObject.name = slotIdx == 0 ? "MainEquipMark" : "SubEquipMark";
        _label.text = slotIdx == 0 ? StringTable.Instance.GetItem("Common_Label_MainEquipment") : GearTexts.Place((GearSlotType)slotIdx);
    }
}
