namespace Rules.Fight;

/// <summary>Made-up players to fight against.</summary>
public sealed class MatchBotUserContainer : TableContainer;
