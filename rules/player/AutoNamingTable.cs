namespace Rules.Player;

/// <summary>Nothing yet; the server alone would read it.</summary>
[XmlOption(Server)]
public sealed class AutoNamingContainer : TableContainer;
