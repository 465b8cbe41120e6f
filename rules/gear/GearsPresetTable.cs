namespace Rules.Gear;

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

    /// <summary>The piece itself. Fixed options have the fourth place; the others take the first that is free.</summary>
    public GearItem ToGloveItem()
    {
        var gear = new GearItem { sn = GloveItemID, id = GloveItemID, level = GloveLv, MainOption_ID = GearOption.MakeOptionId(MainOption_GroupID, MainOption_ID) };
        for (var slot = 1; slot < GearItem.OptionCountMax; slot++)
            gear.SetOptionId(slot, -1);

        for (var i = 0; i < OptionGroupIds.Count; i++)
        {
            if (OptionGroupIds[i] < 0 || PlaceFor(gear, OptionGroupIds[i]) is not (> 0 and var slot))
                continue;

            gear.SetOptionId(slot, GearOption.MakeOptionId(OptionGroupIds[i], OptionIds.ElementAtOrDefault(i)));
            gear.SetOptionLevel(slot, OptionLevels.ElementAtOrDefault(i));
        }

        return gear;
    }

    static int PlaceFor(GearItem gear, int group) => GearOptionTable.Instance.CheckOptionGroupType(group, GearOptionGroupType.FIXED)
        ? 4
        : Enumerable.Range(1, GearItem.OptionCountMax - 1).FirstOrDefault(slot => gear.GetOptionId(slot) == -1);
}

/// <summary>Ready-made sets of gear for opponents.</summary>
public sealed class GearsPresetContainer : TableContainer
{
    [Rows("GearPresetList", "Option")] public List<GearsPresetData> itemList = [];
}

/// <summary>The sets by their numbers.</summary>
public sealed class GearsPresetTable : BaseTable<int, GearsPresetData, GearsPresetContainer, GearsPresetTable>
{
    protected override bool Build(StringBuilder message, GearsPresetContainer container, bool checkValidity)
    {
        foreach (var row in container.itemList)
        {
            if (GameItemTable.Instance.GetGear(row.GloveItemID) == null)
                return Fail(message, $"Does not Exist GloveID : {row.GloveItemID}");
            if (GearOptionTable.Instance.GetOption(row.MainOption_GroupID, row.MainOption_ID) == null)
                return Fail(message, $"Does not Exist MainGroupID : {row.MainOption_GroupID} or OptionID : {row.MainOption_ID}");
            if (row.OptionGroupIds.Count != row.OptionIds.Count || row.OptionLevels.Count > 0 && row.OptionLevels.Count != row.OptionIds.Count)
                return Fail(message, $"The Option number is incorrect, PresetID : {row.PresetID}");
            foreach (var (group, id) in row.OptionGroupIds.Zip(row.OptionIds))
            {
                if (group >= 0 && id >= 0 && GearOptionTable.Instance.GetOption(group, id) == null)
                    return Fail(message, $"sub Does not Exist MainGroupID : {group} or OptionID : {id}");
            }
        }

        return AddRows(message, container.itemList, row => row.PresetID);
    }
}
