namespace Rules.Items;

/// <summary>A piece of gear as an opponent wears it.</summary>
public sealed class GearsPresetData
{
    [Column("Preset_ID")] public int PresetID;
    [Column("Gear_ID")] public int GloveItemID;
    [Column("Gear_Lv")] public byte GloveLv;
    public int MainOption_GroupID;
    public int MainOption_ID;
    [Column("OptionGroupID_Set")] public List<int> OptionGroupIds = [];
    [Column("OptionID_Set")] public List<int> OptionIds = [];
    [Column("OptionLv_Set")] public List<byte> OptionLevels = [];
}

/// <summary>Ready-made sets of gear for opponents.</summary>
public sealed class GearsPresetContainer : TableContainer
{
    [Rows("GearPresetList", "Option")] public List<GearsPresetData> itemList = [];
}
