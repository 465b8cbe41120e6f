namespace Server;

/// <summary>Where the server listens and keeps its data.</summary>
public sealed record ServerOptions(string DataFolder, int Port = 0);
