namespace Engine;

/// <summary>
/// Buttons and axes by the names that <c>content/input.yaml</c> gives to keys. Unknown names are never pressed.
/// </summary>
public static class NamedButtons
{
    public static bool Down(string name) => Names.Keys(name).Any(Keyboard.Down);
    public static bool Up(string name) => Names.Keys(name).Any(Keyboard.Up) && !Names.Keys(name).Any(Keyboard.Held);

    /// <summary>From −1 to 1, growing and falling softly.</summary>
    public static float Axis(string name) => Names.Axis(name)?.value ?? 0;

    /// <summary>−1, 0 or 1.</summary>
    public static float RawAxis(string name) => Names.Axis(name)?.raw ?? 0;

    /// <summary>Lets all axes go until their keys are pressed again.</summary>
    public static void ResetAxes() => Names.Reset();

    static ButtonNames Names => GameLoop.Part<ButtonNames>();
}

/// <summary>Reads the names when they are first needed, and moves the axes.</summary>
sealed class ButtonNames : FramePart
{
    const float Speed = 3;

    Dictionary<string, Key[]>? _buttons;
    readonly Dictionary<string, KeyAxis> _axes = [];

    public override FrameStep step => FrameStep.Input;

    /// <summary>After the keys.</summary>
    public override int order => 1;

    public IEnumerable<Key> Keys(string name)
    {
        Read();
        return _buttons!.GetValueOrDefault(name) ?? [];
    }

    public KeyAxis? Axis(string name)
    {
        Read();
        return _axes.GetValueOrDefault(name);
    }

    public void Reset()
    {
        foreach (var axis in _axes.Values)
            (axis.value, axis.raw, axis.mustBePressedAnew) = (0, 0, true);
    }

    public override void Run()
    {
        foreach (var axis in _axes.Values)
            axis.Move(Speed * Clock.realDelta);
    }

    void Read()
    {
        if (_buttons != null)
            return;
        _buttons = [];
        var file = AssetLoader.Load<DataValue>("input");
        foreach (var (name, keys) in file?["buttons"]?.map ?? [])
            _buttons[name] = keys.To<Key[]>();
        foreach (var (name, ends) in file?["axes"]?.map ?? [])
        {
            var keys = ends.To<Key[][]>();
            _axes[name] = keys.Length == 2 ? new(keys[0], keys[1]) : throw ends.Fault("an axis has two lists of keys: for −1 and for 1");
        }
    }
}

/// <summary>Two groups of keys that pull a value to −1 and to 1.</summary>
sealed class KeyAxis(Key[] low, Key[] high)
{
    public float value, raw;
    public bool mustBePressedAnew;

    public void Move(float way)
    {
        if (mustBePressedAnew && !low.Concat(high).Any(Keyboard.Down))
            return;
        mustBePressedAnew = false;

        raw = (high.Any(Keyboard.Held) ? 1 : 0) - (low.Any(Keyboard.Held) ? 1 : 0);
        // A change of direction begins in the middle.
        if (raw * value < 0)
            value = 0;
        value = value < raw ? Math.Min(raw, value + way) : Math.Max(raw, value - way);
    }
}
