namespace Rules.Modes;

/// <summary>Which of two boxers is meant.</summary>
public enum BoxerTargetType
{
    None, PC, NPC, All,
}
