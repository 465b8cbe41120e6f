namespace Rules.Leagues;

/// <summary>The seasons, opponents and rules of the knockout mode.</summary>
[XmlOption(All)]
public sealed class KnockOutGameContainer : TableContainer;
