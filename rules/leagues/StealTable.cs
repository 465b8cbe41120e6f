namespace Rules.Leagues;

/// <summary>How much gold a defeat costs.</summary>
public sealed class StealContainer : TableContainer;
