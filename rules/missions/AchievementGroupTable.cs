/*
 * Tells which group a box, bio item or piece of gear belongs to, and which skills a group holds.
 * Build turns each of the four loaded lists into a Shelf, which indexes its rows by ID and by
 * GroupID, and the getters ask the matching Shelf. Before Build and after Release the shelves are
 * empty, so lookups give 0 or an empty list.
 */
namespace Rules.Missions;

/// <summary>A box, skill or item that counts for a group.</summary>
public sealed class CommonGroupData
{
    public int GroupID;
    public int ID;
}

/// <summary>The shelves of the achievements.</summary>
public sealed class AchievementGroupContainer : TableContainer
{
    [Rows("HomeslotboxOpenSumOf_BoxGroup")] public List<CommonGroupData> BoxGroupList = [];
    [Rows("SkillMaxlevelOneOf_SkillGroup")] public List<CommonGroupData> SkillGroupList = [];
    [Rows("BioLevelupUseSumOf_ItemGroup")] public List<CommonGroupData> BioEquipGroupList = [];
    [Rows("GearLevelupUseSumOf_ItemGroup")] public List<CommonGroupData> EquipmentGroupList = [];
}

/// <summary>Boxes, skills and items in groups that some achievements count over.</summary>
public sealed class AchievementGroupTable : BaseTable<int, CommonGroupData, AchievementGroupContainer, AchievementGroupTable>
{
    Shelf _boxes = new([]), _skills = new([]), _chips = new([]), _gear = new([]);

    public int GetBoxGroupID(int boxId) => _boxes.GroupOf(boxId);

    public int GetBioEquipGroupID(int bioEquipId) => _chips.GroupOf(bioEquipId);

    public int GetEquipGroupID(int equipId) => _gear.GroupOf(equipId);

    public List<CommonGroupData> GetSkillListByGroupID(int groupId) => _skills.MembersOf(groupId);

    public override void Release()
    {
        base.Release();
        _boxes = new([]);
        _skills = new([]);
        _chips = new([]);
        _gear = new([]);
    }

    /// <summary>
    /// All four shelves are made before any field is assigned, so if one throws, the earlier set
    /// stays whole.
    /// </summary>
    protected override bool Build(StringBuilder message, AchievementGroupContainer container, bool checkValidity)
    {
        (_boxes, _skills, _chips, _gear) =
            (new(container.BoxGroupList), new(container.SkillGroupList), new(container.BioEquipGroupList), new(container.EquipmentGroupList));
        return true;
    }

    /// <summary>One kind of members; each belongs to one group of its kind.</summary>
    sealed class Shelf(List<CommonGroupData> rows)
    {
        /// <summary>
        /// An ID listed twice within one kind makes ToDictionary throw; the same ID in two kinds
        /// does no harm.
        /// </summary>
        readonly Dictionary<int, CommonGroupData> members = rows.ToDictionary(row => row.ID);
        readonly ILookup<int, CommonGroupData> groups = rows.ToLookup(row => row.GroupID);

        /// <summary>
        /// An unknown id gives 0, so a GroupID of 0 in the data could not be told from it.
        /// </summary>
        public int GroupOf(int id) => members.GetValueOrDefault(id)?.GroupID ?? 0;

        /// <summary>
        /// An unknown group gives an empty list, not null, and callers may change the list without
        /// touching the index.
        /// </summary>
        public List<CommonGroupData> MembersOf(int group) => [.. groups[group]];
    }
}
