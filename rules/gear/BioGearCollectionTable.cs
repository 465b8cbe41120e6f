/*
 * Loads the bio gear collection and answers which abilities its levels bring and how they are
 * grouped for display. Build fills four insertion-ordered dictionaries from the container: boards
 * by level, groups and abilities by id, and abilities by group. GetAbilities resolves the ids of
 * one board through the ability dictionary, and GetActiveAbilities joins that for the boards up to
 * a level. It stops at the first board above the level, so the file must list boards by ascending
 * level. Release empties all four dictionaries before another Build.
 */
namespace Rules.Gear;

/// <summary>The abilities that a level of the collection brings.</summary>
public sealed class BioChipBoardData
{
    public int ChipBoardLevel;
    [Column("Set_AbilityID_AcqList")] public List<int> IDAcqList = [];
}

/// <summary>An ability that works for all boxers of the player.</summary>
public sealed class BioGearCollectionAbilityData
{
    public int AbilityID;
    [Column("Set_AbilityGroupID")] public int AbilityGroupID;

    /// <summary>The gear option that it gives.</summary>
    public int AbilityValue;
    [Column("DisplayValue_Main")] public float DisplayValueMain;
    [Column("String_DisplayValue_Main")] public string StringDisplayValueMain = "";
    [Column("String_DisplayValue_Main_InActive")] public string StringDisplayValueMainInActive = "";
    [Column("DisplayValueList_Detail")] public List<float> DisplayValueListDetailList = [];
    [Column("String_DisplayValue_Detail")] public string StringDisplayValueDetail = "";
    [Column("String_DisplayValue_Detail_InActive")] public string StringDisplayValueDetailInActive = "";
}

/// <summary>Abilities that are shown together.</summary>
public sealed class BioGearCollectionAbilityGroupData
{
    public int AbilityGroupID;
    public int Order;
    [Column("String_GroupName")] public string GroupName = "";
    [Column("String_GroupDesc_InActive")] public string InActiveGroupDesc = "";
    [Column("String_GroupDesc_Active")] public string ActiveGroupDesc = "";
}

public sealed class BioGearCollectionContainer : TableContainer
{
    [Rows("BioChipBoardData")] public List<BioChipBoardData> bioChipBoardItems = [];
    [Rows("AbilityData")] public List<BioGearCollectionAbilityData> bioGearCollectionAbilityItems = [];
    [Rows("AbilityGroupData")] public List<BioGearCollectionAbilityGroupData> bioGearCollectionAbilityGroupItems = [];
}

/// <summary>The collection of bio gears: each of its levels brings abilities. Everything keeps the order of the file.</summary>
public sealed class BioGearCollectionTable : BaseTable<int, BioChipBoardData, BioGearCollectionContainer, BioGearCollectionTable>
{
    readonly OrderedDictionary<int, BioChipBoardData> _boards = [];
    readonly OrderedDictionary<int, BioGearCollectionAbilityData> _abilities = [];
    readonly OrderedDictionary<int, BioGearCollectionAbilityGroupData> _groups = [];
    readonly OrderedDictionary<int, List<BioGearCollectionAbilityData>> _byGroup = [];

    /// <summary>
    /// Counts board levels, not abilities or groups, because Build keeps the boards in their own
    /// dictionary.
    /// </summary>
    public override int Count => _boards.Count;

    public IReadOnlyDictionary<int, BioChipBoardData> GetAllBioChipBoardData() => _boards;

    /// <summary>
    /// Null for an unknown id; GetAbilities relies on that to skip ids that have no ability row.
    /// </summary>
    public BioGearCollectionAbilityData? GetBioGearCollectionAbilityData(int id) => _abilities.GetValueOrDefault(id);

    /// <summary>What one step of the board brings.</summary>
    public List<BioGearCollectionAbilityData> GetAbilities(BioChipBoardData step) => [.. step.IDAcqList.Select(GetBioGearCollectionAbilityData).OfType<BioGearCollectionAbilityData>()];

    /// <summary>What all steps up to a level bring.</summary>
    public List<BioGearCollectionAbilityData> GetActiveAbilities(int level) => [.. _boards.Values.TakeWhile(step => step.ChipBoardLevel <= level).SelectMany(GetAbilities)];

    /// <summary>
    /// Hands out the stored list itself, so a caller that sorts or edits it changes the table for
    /// everyone. Null when the group is unknown or has no abilities.
    /// </summary>
    public List<BioGearCollectionAbilityData>? GetAbilityListByGroup(int groupID) => _byGroup.GetValueOrDefault(groupID);

    public BioGearCollectionAbilityGroupData? GetBioGearCollectionAbilityGroupData(int id) => _groups.GetValueOrDefault(id);

    public IReadOnlyDictionary<int, List<BioGearCollectionAbilityData>> GetAbilityDictionaryByGroup() => _byGroup;

    /// <summary>
    /// Build uses Add, which throws on a key that is already there, so rows left over from an
    /// earlier load would make the next one fail.
    /// </summary>
    public override void Release()
    {
        base.Release();
        _boards.Clear();
        _abilities.Clear();
        _groups.Clear();
        _byGroup.Clear();
    }

    protected override bool Build(StringBuilder message, BioGearCollectionContainer container, bool checkValidity)
    {
        foreach (var board in container.bioChipBoardItems)
        {
            // Drops ids of 0 or less in the row itself: 12, 0, 15 becomes 12, 15.
            board.IDAcqList.RemoveAll(id => id <= 0);
            // Two boards of the same level throw here instead of making Build return false.
            _boards.Add(board.ChipBoardLevel, board);
        }

        foreach (var group in container.bioGearCollectionAbilityGroupItems)
            _groups.Add(group.AbilityGroupID, group);

        foreach (var ability in container.bioGearCollectionAbilityItems)
        {
            // Later values move up when one is dropped: 1.5, 0, 2 becomes 1.5, 2, so a position
            // here need not match the position in the file.
            ability.DisplayValueListDetailList.RemoveAll(value => value <= 0);
            _abilities.Add(ability.AbilityID, ability);
        }

        // Needs _groups filled first. An ability whose group has no row is left out here but can
        // still be found by id. Groups come in the order in which their first ability appears, not
        // in the order of the group rows.
        foreach (var group in container.bioGearCollectionAbilityItems.Where(ability => _groups.ContainsKey(ability.AbilityGroupID))
            .GroupBy(ability => ability.AbilityGroupID))
            _byGroup[group.Key] = [.. group];

        return true;
    }
}
