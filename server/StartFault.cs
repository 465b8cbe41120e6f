namespace Server;

public enum StartFaultKind
{
    /// <summary>Another server works in the same folder.</summary>
    InUse,

    /// <summary>The disk is full, or refuses to be written.</summary>
    NoFolder,
}

/// <summary>Why the server can't start; the player can do something about it.</summary>
/// <param name="file">What can't be used.</param>
public sealed class StartFault(StartFaultKind kind, string file, string why) : IOException($"{file}: {why}")
{
    public StartFaultKind Kind => kind;
    public string File => file;
    public string Why => why;
}
