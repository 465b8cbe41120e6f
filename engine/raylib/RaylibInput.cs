using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Mouse and keyboard of the window. Raylib knows only what is held when it is asked, so it is asked often, and each
/// change is handed to the script, which tells one for each key and frame. A test may script the hands besides.
/// </summary>
sealed class RaylibInput : ScriptedInput
{
    static readonly (Key key, KeyboardKey code)[] keys = [.. KeyCodes()];
    static readonly (Key key, MouseButton code)[] buttons =
        [(Key.MouseLeft, MouseButton.Left), (Key.MouseRight, MouseButton.Right), (Key.MouseMiddle, MouseButton.Middle)];

    readonly HashSet<Key> down = [];
    Vector2 mouse = new(-1, -1);
    bool hadFocus = true;

    public override string clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public override void NextFrame()
    {
        Listen();
        base.NextFrame();
    }

    public override void Rest(double seconds)
    {
        const double Nap = 0.004;
        for (; seconds > 0; seconds -= Nap)
        {
            Raylib.WaitTime(Math.Min(seconds, Nap));
            Listen();
        }
    }

    public override void Listen()
    {
        Raylib.PollInputEvents();
        if (Raylib.IsWindowFocused() is var hasFocus && hasFocus != hadFocus)
            isFocused = hadFocus = hasFocus;
        isMinimized = Raylib.IsWindowMinimized();
        wantsToClose |= Raylib.WindowShouldClose();

        var position = Raylib.GetMousePosition();
        if (position != mouse)
            MoveTo(new(position.X, Raylib.GetScreenHeight() - position.Y));
        mouse = position;
        TurnWheel(Raylib.GetMouseWheelMove());

        foreach (var (key, code) in buttons)
            Note(key, Raylib.IsMouseButtonDown(code));
        foreach (var (key, code) in keys)
        {
            Note(key, Raylib.IsKeyDown(code));
            if (Raylib.IsKeyPressedRepeat(code))
                Repeat(key);
        }

        // A key that went down and up again since the last look stands only in this list.
        while (Raylib.GetKeyPressed() is var code && code != 0)
            if (Array.Find(keys, k => (int)k.code == code).key is var key && key != Key.None && !down.Contains(key))
            {
                Press(key);
                Release(key);
            }

        while (Raylib.GetCharPressed() is var letter && letter != 0)
            if (Rune.IsValid(letter))
                Type(new Rune(letter).ToString());
    }

    void Note(Key key, bool isDown)
    {
        if (isDown && down.Add(key))
            Press(key);
        else if (!isDown && down.Remove(key))
            Release(key);
    }

    static IEnumerable<(Key, KeyboardKey)> KeyCodes()
    {
        foreach (var key in Enum.GetValues<Key>())
        {
            var name = key switch
            {
                >= Key.Digit0 and <= Key.Digit9 => $"{(KeyboardKey)((int)KeyboardKey.Zero + key - Key.Digit0)}",
                >= Key.Pad0 and <= Key.Pad9 => $"Kp{key - Key.Pad0}",
                Key.PadEnter => "KpEnter",
                Key.PadPlus => "KpAdd",
                Key.PadMinus => "KpSubtract",
                Key.PadMultiply => "KpMultiply",
                Key.PadDivide => "KpDivide",
                Key.PadPeriod => "KpDecimal",
                Key.Return => "Enter",
                Key.Backquote => "Grave",
                _ => $"{key}",
            };
            if (Enum.TryParse<KeyboardKey>(name, out var code) && code != KeyboardKey.Null)
                yield return (key, code);
        }
    }
}
