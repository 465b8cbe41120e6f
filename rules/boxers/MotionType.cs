namespace Rules.Boxers;

/// <summary>What a boxer can show off with.</summary>
public enum MotionType
{
    VICTORY, PROVOKE, RAGE, GLOVE_COSTUME,
}
