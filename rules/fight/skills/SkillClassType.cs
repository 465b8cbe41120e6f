namespace Rules.Fight.Skills;

/// <summary>Where a skill comes from.</summary>
public enum SkillClassType
{
    BASE, NORMAL, CLAN,
}
