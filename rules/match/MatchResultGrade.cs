namespace Rules.Match;

/// <summary>How well a match was fought.</summary>
public enum MatchResultGrade
{
    D, C, B, A, S,
}
