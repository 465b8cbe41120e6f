namespace Rules.Fight.Skills;

public static class SkillTableExtensions
{
    /// <summary>The levels of an ability that do one thing.</summary>
    public static List<SkillAbilityItemData> FindSkillAbilities(this SkillTable table, int id, SkillAbilityType type) =>
        table.GetAbilityList(id)?.FindAll(row => row.AbilityType == type) ?? [];
}
