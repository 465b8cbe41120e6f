namespace Rules.Fight.Skills;

/// <summary>Where a skill may be used.</summary>
public enum SkillUseAbleMode
{
    ALL, CLAN_ONLY,
}
