using System.Numerics;

namespace Engine;

/// <summary>
/// What the player's hands and the window's frame say. Everything here stands still from one <see cref="NextFrame"/> to
/// the next; a press and a release that came between two frames are told in two frames, so nobody misses a quick tap, and so
/// are two presses, in their order.
/// </summary>
public interface IInputSource
{
    /// <summary>Takes over what happened since the last frame.</summary>
    void NextFrame();

    /// <summary>Several frames follow that make one picture: what the hands did since the last one is dealt out over them, as nobody knows when in that time it was.</summary>
    void Spread(int frames);

    /// <summary>Looks again what the hands do, in the middle of a frame: a slow one is longer than a quick tap.</summary>
    void Listen();

    /// <summary>Waits for the next frame and listens meanwhile. Without a device it returns at once.</summary>
    void Rest(double seconds);

    /// <summary>The mouse in pixels from the window's bottom left.</summary>
    Vector2 pointer { get; }

    /// <summary>Turns of the wheel in this frame, up is positive.</summary>
    float wheel { get; }

    /// <summary>Whether a key or a mouse button is down.</summary>
    bool IsHeld(Key key);

    /// <summary>True in the frame of the press, and again and again while the key stays down: for editing a text.</summary>
    bool IsTyped(Key key);

    /// <summary>What was typed since the last frame, in its order, and before the mouse went down in this one. Whoever takes it has it alone.</summary>
    IReadOnlyList<Stroke> TakeStrokes();

    /// <summary>What an input method has not finished yet, as a syllable to which letters may still come. It comes as a stroke when it is done.</summary>
    string unfinished { get; }

    /// <summary>Where letters come in, in pixels from the window's bottom left. An input method opens its windows there.</summary>
    Vector2 writingPlace { set; }

    /// <summary>What is unfinished is done as it stands, and comes as no stroke any more.</summary>
    string Settle();

    /// <summary>The text that was copied last, in this program or another.</summary>
    string clipboard { get; set; }

    bool isFocused { get; }
    bool isMinimized { get; }

    /// <summary>Somebody closed the window.</summary>
    bool wantsToClose { get; }
}

/// <summary>A key that went down, or a text as the keyboard's layout and the input method made it.</summary>
/// <param name="key">None for a text.</param>
/// <param name="isRepeated">The key is still down, and counts once more.</param>
/// <param name="with">Shift, Ctrl and the like that were down with it; by the time somebody reads the stroke they may be up again.</param>
public readonly record struct Stroke(Key key, string text, bool isRepeated = false, Modifiers with = Modifiers.None);

[Flags]
public enum Modifiers { None, Shift = 1, Control = 2, Alt = 4, Super = 8 }
