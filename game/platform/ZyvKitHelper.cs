namespace Game.Platform;

/// <summary>What the game knows of the maker's service.</summary>
public static class ZyvKitHelper
{
    /// <summary>A store looks at this version before players get it.</summary>
    public static bool IsReveiwVersion { get; set; }
}
