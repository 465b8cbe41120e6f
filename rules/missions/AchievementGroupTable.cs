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
