namespace Game.Features.Gear.Pieces;

/// <summary>How designs of gear are named beside their own name.</summary>
public static class GearTexts
{
    public static string Grade(int rarity) => StringTable.Instance.GetItem(UIPresetDataContainer.instance.GetGearIconStyle((Rarity)rarity)?.stringId ?? "");

    /// <summary>Its grade and what it is for.</summary>
    public static string Kind(GearItemData row) => StringTable.Instance.Format("Scene_Gear_Kind", Grade(row.rarity), StringTable.Instance.GetItem(row.mainOptionTypeString)) ?? "";
}
