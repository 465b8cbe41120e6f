namespace Rules.Fight;

/// <summary>The strength of made-up opponents.</summary>
[XmlOption(Server)]
public sealed class MatchBotContainer : TableContainer;
