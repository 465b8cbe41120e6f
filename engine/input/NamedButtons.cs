namespace Engine;

/// <summary>
/// Buttons by the names that <c>content/input.yaml</c> gives to keys. A button with a left and a right side is an axis too.
/// Unknown names are never pressed.
/// </summary>
public static class NamedButtons
{
    public static bool Down(string name) => Find(name)?.Any(Keyboard.Down) == true;
    public static bool Up(string name) => Find(name) is { } button && button.Any(Keyboard.Up) && !button.Any(Keyboard.Held);
    public static bool Held(string name) => Find(name)?.Any(Keyboard.Held) == true;

    /// <summary>−1, 0 or 1.</summary>
    public static float RawAxis(string name) => Find(name)?.raw ?? 0;

    /// <summary>Lets all axes go until their keys are pressed again.</summary>
    public static void ResetAxes() => GameLoop.Part<ButtonNames>().Reset();

    /// <summary>The keys of a button, those of its left side first; for hints on the screen.</summary>
    public static IReadOnlyList<Key> Keys(string name) => Find(name) is { } button ? [.. button.left, .. button.right] : [];

    static NamedButton? Find(string name) => GameLoop.Part<ButtonNames>().Find(name);
}

/// <summary>Reads the names when they are first needed, and moves the axes.</summary>
sealed class ButtonNames : FramePart
{
    const float Speed = 3;

    Dictionary<string, NamedButton>? _buttons;

    public override FrameStep step => FrameStep.Input;

    /// <summary>After the keys.</summary>
    public override int order => 1;

    public NamedButton? Find(string name)
    {
        if (_buttons == null)
        {
            _buttons = Read();
            Run();
        }
        return _buttons.GetValueOrDefault(name);
    }

    public void Reset()
    {
        foreach (var button in _buttons?.Values ?? Enumerable.Empty<NamedButton>())
            button.LetGo();
    }

    public override void Run()
    {
        if (_buttons == null)
            return;
        foreach (var button in _buttons.Values)
            button.Move(Speed * Clock.realDelta);
    }

    static Dictionary<string, NamedButton> Read()
    {
        var buttons = new Dictionary<string, NamedButton>();
        foreach (var (name, keys) in AssetLoader.Load<DataValue>("input")?.map ?? [])
        {
            var hasSides = keys.list.Any(k => k.isList);
            if (hasSides && keys.list.Count != 2)
                throw keys.Fault("a button has one list of keys, or two for its left and right side");
            buttons[name] = hasSides ? new(keys.list[0].To<Key[]>(), keys.list[1].To<Key[]>()) : new([], keys.To<Key[]>());
        }
        return buttons;
    }
}

/// <summary>Keys that pull a value to −1 and to 1.</summary>
sealed class NamedButton(Key[] left, Key[] right)
{
    static readonly Func<Key, bool> _isHeld = Keyboard.Held;

    bool _mustBePressedAnew;

    public Key[] left { get; } = left;
    public Key[] right { get; } = right;
    public float value { get; private set; }
    public float raw { get; private set; }

    public bool Any(Func<Key, bool> question) => Any(left, question) || Any(right, question);

    public void LetGo() => (value, raw, _mustBePressedAnew) = (0, 0, true);

    public void Move(float way)
    {
        if (_mustBePressedAnew && !Any(Keyboard.Down))
            return;
        _mustBePressedAnew = false;

        raw = (Any(right, _isHeld) ? 1 : 0) - (Any(left, _isHeld) ? 1 : 0);
        // A change of direction begins in the middle.
        if (raw * value < 0)
            value = 0;
        value = value < raw ? Math.Min(raw, value + way) : Math.Max(raw, value - way);
    }

    /// <summary>Asked many times in each frame, so it makes no garbage.</summary>
    static bool Any(Key[] keys, Func<Key, bool> question)
    {
        foreach (var key in keys)
            if (question(key))
                return true;
        return false;
    }
}
