namespace Rules.Fight.Skills;

/// <summary>The three abilities of a skill.</summary>
public enum SkillAbilityIndex
{
    Ability_1 = 1, Ability_2, Ability_3,
}
