namespace Rules.Fight.Skills;

/// <summary>Which punches a buff is about.</summary>
public enum SkillAttackType
{
    Invalid, Jab, Hook, Uppercut, All,
}
