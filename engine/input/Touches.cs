using System.Numerics;

namespace Engine;

public enum FingerPhase { Began, Moved, Stationary, Ended, Canceled }

/// <summary>A finger on the screen. Places are pixels from the window's bottom left.</summary>
public readonly record struct TouchPoint(int id, FingerPhase phase, Vector2 position, Vector2 delta);

/// <summary>
/// All fingers, oldest first. The mouse is finger 0 while its left button is down; with Ctrl held it is two fingers, mirrored
/// at the middle of the window.
/// </summary>
public static class Touches
{
    public static IReadOnlyList<TouchPoint> all => throw new NotImplementedException();
    public static int count => all.Count;

    /// <summary>Whether more than one finger counts.</summary>
    public static bool multi { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
