namespace Rules.Fight.Skills;

/// <summary>Who receives a buff.</summary>
public enum BuffTarget
{
    SELF, OPPONENT, BOTH,
}
