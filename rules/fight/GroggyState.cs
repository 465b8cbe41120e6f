namespace Rules.Fight;

/// <summary>How near a boxer is to falling.</summary>
public enum GroggyState
{
    Invalid, Normal, Warning, Dangerous, Exhausted, SuperExhausted,
}
