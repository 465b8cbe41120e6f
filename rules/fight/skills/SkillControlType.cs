namespace Rules.Fight.Skills;

/// <summary>The punch that sets off a skill.</summary>
public enum SkillControlType
{
    JAB, HOOK, UPPERCUT, INVALID,
}
