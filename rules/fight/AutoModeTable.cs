namespace Rules.Fight;

/// <summary>Which matches can fight themselves.</summary>
[XmlOption(Invalid)]
public sealed class AutoModeContainer : TableContainer;
