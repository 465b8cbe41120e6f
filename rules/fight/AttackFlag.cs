namespace Rules.Fight;

/// <summary>What was special about a punch.</summary>
[Flags]
public enum AttackFlag
{
    None = 0,
    Critical = 1,
    Counter = 2,
    Skill = 4,
    SkillInvalidation = 8,
    MegaPunch = 16,
    Down = 32,
    DecreaseSkillDamage = 64,
    Clinch = 128,
    SuperCombo = 256,
}
