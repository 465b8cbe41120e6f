namespace Rules.Passes;

/// <summary>The gifts of a level, as requests name them.</summary>
[Flags]
public enum PassTracks
{
    None = 0,

    /// <summary>For everybody.</summary>
    Free = 1,

    /// <summary>For whoever has the ticket.</summary>
    Paid = 2,
}
