namespace Rules.Boxers;

/// <summary>A set as an opponent wears it.</summary>
public sealed class CostumeSetPresetData
{
    [Column("PresetID")] public int CostumeSetPresetID;
    public int CostumeSetID;
    public byte CostumeSetLevel;
    public byte CostumeCount;
}

/// <summary>Ready-made costumes.</summary>
public sealed class CostumeSetPresetContainer : TableContainer
{
    [Rows("CostumeSetPresetList")] public List<CostumeSetPresetData> items = [];
}
