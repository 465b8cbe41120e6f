namespace Rules.Fight;

/// <summary>Which punches a buff is about.</summary>
public enum SkillAttackType
{
    Invalid, Jab, Hook, Uppercut, All,
}
