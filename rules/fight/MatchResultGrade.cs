namespace Rules.Fight;

/// <summary>How well a match was fought.</summary>
public enum MatchResultGrade
{
    D, C, B, A, S,
}
