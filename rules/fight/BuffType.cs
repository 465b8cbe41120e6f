namespace Rules.Fight;

/// <summary>Whether a buff helps or harms its holder.</summary>
public enum BuffType
{
    Buff, Debuff,
}
