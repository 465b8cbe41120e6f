namespace Rules.Player;

/// <summary>Nothing yet; the server alone would read it.</summary>
[XmlOption(Invalid)]
public sealed class LevelRewardContainer : TableContainer;
