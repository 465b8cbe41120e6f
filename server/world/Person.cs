namespace Server;

/// <summary>Somebody as lists show him, players included.</summary>
/// <param name="Face">The item of his main boxer's face.</param>
/// <param name="Clan">0 for none.</param>
public sealed record Person(long Number, string Name, string Country, string Picture, int Frame, int Nick, string Greeting, int Face, int Level, long StarPoints, long Clan, DateTime LastSeen);
