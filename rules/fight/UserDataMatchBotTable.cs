namespace Rules.Fight;

/// <summary>Opponents that the server makes up.</summary>
[XmlOption(Server)]
public sealed class UserDataMatchBotContainer : TableContainer;
