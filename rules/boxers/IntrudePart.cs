namespace Rules.Boxers;

/// <summary>Parts of a costume that another part covers.</summary>
[Flags]
public enum IntrudePart
{
    None = 0,
    BELT = 1,
    SHOES = 2,
    BOTTOMS = 4,
    TOP = 8,
    MUSTACHE = 16,
    HAIR = 32,
    HEAD = 64,
    ACC = 128,
}
