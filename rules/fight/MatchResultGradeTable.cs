namespace Rules.Fight;

/// <summary>The scores that the grades of a match ask for.</summary>
public sealed class MatchResultGradeContainer : TableContainer;
