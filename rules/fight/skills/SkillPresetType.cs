namespace Rules.Fight.Skills;

/// <summary>Which matches a saved set of skills is for.</summary>
public enum SkillPresetType
{
    INVALID = 1, ALL, NORMAL, ABSENCE,
}
