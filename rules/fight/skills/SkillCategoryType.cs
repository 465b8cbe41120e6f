namespace Rules.Fight.Skills;

/// <summary>The shelves of the skill list.</summary>
public enum SkillCategoryType
{
    COUNTER, STAMINA, STUN, LUCKY, SPECIAL, INVALID,
}
