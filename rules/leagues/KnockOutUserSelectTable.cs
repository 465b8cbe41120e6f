namespace Rules.Leagues;

/// <summary>Whom a player meets in the knockout mode.</summary>
public sealed class KnockOutUserSelectContainer : TableContainer;
