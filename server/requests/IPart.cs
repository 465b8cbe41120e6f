namespace Server;

/// <summary>
/// What takes part in the server: a feature with requests, something that happens with time, somebody who hears of deeds. The server makes
/// one object of every class that is one; there is no list to add it to.
/// </summary>
public interface IPart;
