namespace Rules.Fight.Skills;

/// <summary>Whom an ability of a super combo reaches.</summary>
public enum eSuperComboSkillAbilityTarget
{
    None = -1, MySelf, Opponent,
}
