namespace Engine;

/// <summary>
/// Stands above all widgets of a screen. Its scale fits the design into the window: what is designed for 1280 × 720 shows more
/// at the sides of a wider window, and shrinks in a narrower one.
/// </summary>
[Named("screen")]
public sealed class ScreenRoot : SceneComponent
{
    public int designWidth = 1280, designHeight = 720;

    /// <summary>The visible size in units; at least that of the design.</summary>
    public float width => throw new NotImplementedException();
    public float height => throw new NotImplementedException();

    /// <summary>Units for each pixel of the window.</summary>
    public float pixelSize => throw new NotImplementedException();

    public static IReadOnlyList<ScreenRoot> all => throw new NotImplementedException();
}
