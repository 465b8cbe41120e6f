namespace Rules.Clans;

/// <summary>The scenes of the clan screens.</summary>
public sealed class ClanProductionContainer : TableContainer;
