namespace ContentBuilder;

/// <summary>The folder of the sources from which the game's content is built.</summary>
public sealed record ContentFolder(string Path);
