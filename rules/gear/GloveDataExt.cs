namespace Rules.Gear;

/// <summary>Says what a design of gear can't do.</summary>
public static class GloveDataExt
{
    /// <summary>It can't be used up in any of these ways.</summary>
    public static bool IsDisableMaterial(this GearItemData gloveItemData, DisableMaterial type) => (type & ~gloveItemData.disableMaterial) == 0;

    /// <summary>It can't grow in any of these ways.</summary>
    public static bool IsDisableUpgrade(this GearItemData gloveItemData, DisableUpgrade type) => (type & ~gloveItemData.disableUpgrade) == 0;
}
