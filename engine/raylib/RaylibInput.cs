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
    readonly Queue<string> letters = [];
    readonly InputMethod? method = InputMethod.Begin();
    Vector2 mouse = new(-1, -1);
    bool hadFocus = true;

    public RaylibInput() => WindowClicks.Begin();

    public override string clipboard
    {
        // None where a picture was copied.
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }

    public override Vector2 writingPlace
    {
        set => method?.place = new(value.X / RaylibWindow.pixelsPerUnit, Raylib.GetScreenHeight() - (value.Y / RaylibWindow.pixelsPerUnit));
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
        {
            isFocused = hadFocus = hasFocus;
            if (!hasFocus)
                WindowClicks.Forget();
        }
        isMinimized = Raylib.IsWindowMinimized();
        wantsToClose |= Raylib.WindowShouldClose();

        var position = Raylib.GetMousePosition();
        if (position != mouse)
            MoveTo(PixelAt(position));
        mouse = position;
        TurnWheel(Raylib.GetMouseWheelMove());

        ListenToClicks();
        foreach (var (key, code) in buttons)
            Note(key, Raylib.IsMouseButtonDown(code));
        ListenToKeys();
    }

    public override string Settle() => base.Settle() is var rest && method != null ? method.Settle() : rest;

    public override void Dispose() => method?.Dispose();

    void ListenToClicks()
    {
        var last = nextPlace;
        foreach (var (button, code) in buttons)
            foreach (var (isDown, place) in WindowClicks.Take(button, Raylib.IsMouseButtonDown(code)))
            {
                MoveTo(PixelAt(place));
                Note(button, isDown);
            }
        MoveTo(last);
    }

    /// <param name="place">In the window's units, from its top left.</param>
    static Vector2 PixelAt(Vector2 place) => new Vector2(place.X, Raylib.GetScreenHeight() - place.Y) * RaylibWindow.pixelsPerUnit;

    /// <summary>Keys and the letters that they made come in two lists, each in its order.</summary>
    void ListenToKeys()
    {
        var written = method?.Listen(isFocused && UIInput.selection != null);
        foreach (var stroke in written ?? [])
            Tell(stroke with { isRepeated = stroke.key != Key.None && !down.Add(stroke.key) });
        Compose(method?.unfinished ?? "");

        while (Raylib.GetCharPressed() is var letter && letter != 0)
            if (Rune.IsValid(letter) && written == null)
                letters.Enqueue(new Rune(letter).ToString());

        // This list also has a key that went down and up again since the last look.
        while (Raylib.GetKeyPressed() is var code && code != 0)
        {
            var key = Array.Find(keys, k => (int)k.code == code).key;
            if (written != null && InputMethod.Takes(key))
                continue;
            Note(key, isDown: false);
            if (key != Key.None)
                Note(key, isDown: true);
            if (MakesLetter(key) && letters.TryDequeue(out var own))
                Type(own);
        }
        while (letters.TryDequeue(out var letter))
            Type(letter);

        foreach (var (key, code) in keys)
        {
            var comesFromMethod = written != null && InputMethod.Takes(key);
            Note(key, Raylib.IsKeyDown(code) && (!comesFromMethod || down.Contains(key)));
            if (Raylib.IsKeyPressedRepeat(code) && !comesFromMethod)
                Repeat(key);
        }
    }

    static bool MakesLetter(Key key) => key is Key.None or (>= Key.A and <= Key.Digit9) or Key.Space or (>= Key.Minus and <= Key.Pad9) or (>= Key.PadPlus and <= Key.PadPeriod);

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
