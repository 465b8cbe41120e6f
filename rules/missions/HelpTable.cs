namespace Rules.Missions;

/// <summary>The pages of the help.</summary>
[XmlOption(Client)]
public sealed class HelpContainer : TableContainer;
