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
/// <summary>Sets for opponents. Only those who make opponents look one up.</summary>
public sealed class CostumeSetPresetTable : BaseTable<int, CostumeSetPresetData, CostumeSetPresetContainer, CostumeSetPresetTable>
{
    protected override bool Build(StringBuilder message, CostumeSetPresetContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.CostumeSetPresetID);
}
