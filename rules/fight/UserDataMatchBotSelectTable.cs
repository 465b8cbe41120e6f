namespace Rules.Fight;

/// <summary>Which of them a player meets.</summary>
[XmlOption(Server)]
public sealed class UserDataMatchBotSelectContainer : TableContainer;
