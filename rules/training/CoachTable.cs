namespace Rules.Training;

/// <summary>The coaches and what they cost.</summary>
public sealed class CoachContainer : TableContainer;
