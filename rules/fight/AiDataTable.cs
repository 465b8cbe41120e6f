namespace Rules.Fight;

/// <summary>How opponents fight.</summary>
[XmlOption(Server | Optional)]
public sealed class AiDataContainer : TableContainer;
