namespace Engine;

/// <summary>The keys of this frame. Mouse buttons are keys too.</summary>
public static class Keyboard
{
    public static bool Down(Key key) => Held(key) && !Keys.wasHeld[(int)key];
    public static bool Held(Key key) => Keys.isHeld[(int)key];
    public static bool Up(Key key) => !Held(key) && Keys.wasHeld[(int)key];
    public static bool anyDown => Keys.isAnyDown;
    public static bool anyHeld => Keys.isAnyHeld;

    /// <summary>Whoever has done what the key asks for keeps it from all others in this frame.</summary>
    internal static void Take(Key key) => Keys.wasHeld[(int)key] = true;

    static KeyStates Keys => GameLoop.Part<KeyStates>();
}

/// <summary>Remembers the keys of the last frame, to tell a press from a held key.</summary>
sealed class KeyStates : FramePart
{
    static readonly Key[] _all = Enum.GetValues<Key>();

    public bool[] isHeld = new bool[_all.Length], wasHeld = new bool[_all.Length];

    public bool isAnyDown { get; private set; }
    public bool isAnyHeld { get; private set; }

    public override FrameStep step => FrameStep.Input;

    public override void Run()
    {
        (wasHeld, isHeld) = (isHeld, wasHeld);
        (isAnyDown, isAnyHeld) = (false, false);
        foreach (var key in _all)
        {
            var held = key != Key.None && Backend.input.IsHeld(key);
            isHeld[(int)key] = held;
            isAnyHeld |= held;
            isAnyDown |= held && !wasHeld[(int)key];
        }
    }
}
