namespace Rules.Fight;

/// <summary>The punches that opponents string together.</summary>
[XmlOption(Client)]
public sealed class AiPatternContainer : TableContainer;
