namespace Engine;

/// <summary>Somebody who plays in timelines, and may be larger than those for whom they were made.</summary>
public interface IActor
{
    /// <summary>1: as large as usual.</summary>
    float size { get; }
}
