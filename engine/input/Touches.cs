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
    public static IReadOnlyList<TouchPoint> all => GameLoop.Part<MouseFingers>().fingers;
    public static int count => all.Count;

    /// <summary>Whether more than one finger counts.</summary>
    public static bool multi
    {
        get => GameLoop.Part<MouseFingers>().areMany;
        set => GameLoop.Part<MouseFingers>().areMany = value;
    }
}

/// <summary>Makes fingers of the mouse.</summary>
sealed class MouseFingers : FramePart
{
    public readonly List<TouchPoint> fingers = [];
    public bool areMany = true;
    bool _hadFocus = true, _isTorn;

    public override FrameStep step => FrameStep.Input;

    public override void Run()
    {
        var input = Backend.input;
        var isDown = input.IsHeld(Key.MouseLeft);
        var mirrored = new Vector2(Backend.graphics.width, Backend.graphics.height) - input.pointer;

        // Whoever goes to another window with the button down lets go of it by that, and means no click.
        _isTorn |= _hadFocus && !input.isFocused;
        _hadFocus = input.isFocused;

        fingers.RemoveAll(static f => f.phase is FingerPhase.Ended or FingerPhase.Canceled);
        Follow(0, isDown, input.pointer);
        Follow(1, isDown && areMany && (input.IsHeld(Key.LeftControl) || input.IsHeld(Key.RightControl)), mirrored);
        _isTorn &= isDown;
    }

    void Follow(int id, bool isDown, Vector2 position)
    {
        var place = 0;
        while (place < fingers.Count && fingers[place].id != id)
            place++;
        if (place == fingers.Count)
        {
            if (isDown)
                fingers.Add(new(id, FingerPhase.Began, position, Vector2.Zero));
            return;
        }

        var way = position - fingers[place].position;
        fingers[place] = new(id, !isDown ? _isTorn ? FingerPhase.Canceled : FingerPhase.Ended : way == Vector2.Zero ? FingerPhase.Stationary : FingerPhase.Moved, position, way);
    }
}
