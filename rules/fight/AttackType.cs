namespace Rules.Fight;

/// <summary>The three punches.</summary>
public enum AttackType
{
    Invalid, Jab, Hook, Uppercut,
}
