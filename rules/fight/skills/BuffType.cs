namespace Rules.Fight.Skills;

/// <summary>Whether a buff helps or harms its holder.</summary>
public enum BuffType
{
    Buff, Debuff,
}
