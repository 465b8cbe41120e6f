namespace Rules.Fight;

/// <summary>Where a skill comes from.</summary>
public enum SkillClassType
{
    BASE, NORMAL, CLAN,
}
