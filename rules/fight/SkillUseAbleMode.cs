namespace Rules.Fight;

/// <summary>Where a skill may be used.</summary>
public enum SkillUseAbleMode
{
    ALL, CLAN_ONLY,
}
