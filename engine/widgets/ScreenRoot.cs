using System.Numerics;

namespace Engine;

/// <summary>
/// Stands above all widgets of a screen. Its scale fits the design into the window: what is designed for 1280 × 720 shows more
/// at the sides of a wider window, and shrinks in a narrower one.
/// </summary>
[Named("screen")]
public sealed class ScreenRoot : SceneComponent
{
    float _lastWidth;

    public int designWidth = 1280, designHeight = 720;

    /// <summary>The visible size in units; at least that of the design.</summary>
    public float width => height * Backend.graphics.width / Backend.graphics.height;
    public float height => Math.Max(designHeight, (float)designWidth * Backend.graphics.height / Backend.graphics.width);

    /// <summary>Units for each pixel of the window.</summary>
    public float pixelSize => height / Backend.graphics.height;

    /// <summary>Those of the scene.</summary>
    public static IReadOnlyList<ScreenRoot> all => WidgetLayout.Now.sceneRoots;

    protected override void Created() => FitWindow();
    protected override void Enabled()
    {
        WidgetLayout.Now.roots.Add(this);
        if (sceneObject.layer != DeviceScreen.Layer)
            WidgetLayout.Now.sceneRoots.Add(this);
    }

    protected override void Disabled()
    {
        WidgetLayout.Now.roots.Remove(this);
        WidgetLayout.Now.sceneRoots.Remove(this);
    }

    /// <summary>Makes the window two world units high, which is what a <see cref="UiCamera"/> sees.</summary>
    internal void FitWindow()
    {
        transform.localScale = new Vector3(2 / height);
        if (width == _lastWidth)
            return;
        // What is tied to a side has to look for it, though the scale is the same.
        _lastWidth = width;
        transform.Place(transform.localPosition, transform.localRotation, transform.localScale);
    }
}
