namespace Rules.Clans;

/// <summary>The scenes of the clan hub.</summary>
public sealed class ClanHubProductionContainer : TableContainer;
