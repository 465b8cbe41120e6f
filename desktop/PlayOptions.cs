namespace Desktop;

/// <summary>What the command line asks of the program.</summary>
public sealed record PlayOptions(string? Stage = null);
