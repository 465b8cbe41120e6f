namespace Rules.Leagues;

/// <summary>The rules of challenges.</summary>
public sealed class ChallengeModeContainer : TableContainer;
