namespace Rules.Fight.Skills;

/// <summary>One step of a super combo: left or right jab, hook, uppercut or weaving, or the hyper gauge.</summary>
public enum eSuperComboSkillCommandType
{
    LJ = 0, RJ, LH, RH, LU, RU, LW, RW, HG,
}
