namespace Rules.Clans;

/// <summary>The leagues of the clans.</summary>
[XmlOption(Invalid)]
public sealed class ClanLeagueContainer : TableContainer;
