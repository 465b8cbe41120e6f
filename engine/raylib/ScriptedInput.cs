using System.Numerics;

namespace Engine;

/// <summary>Input without a device: tests and the drive through the program say what the hands do.</summary>
public class ScriptedInput : IInputSource
{
    readonly List<(Key key, bool down)> waiting = [];
    readonly bool[] held = new bool[Enum.GetValues<Key>().Length];
    readonly HashSet<Key> changed = [];
    readonly HashSet<Key> repeated = [];
    readonly HashSet<Key> nextRepeated = [];
    Vector2 nextPointer;
    float nextWheel;
    string nextTyped = "";

    public Vector2 pointer { get; private set; }
    public float wheel { get; private set; }
    public string typed { get; private set; } = "";
    public virtual string clipboard { get; set; } = "";
    public bool isFocused { get; set; } = true;
    public bool isMinimized { get; set; }
    public bool wantsToClose { get; set; }

    public void Press(Key key) => waiting.Add((key, true));
    public void Release(Key key) => waiting.Add((key, false));
    public void Repeat(Key key) => nextRepeated.Add(key);
    public void MoveTo(Vector2 pixel) => nextPointer = pixel;
    public void TurnWheel(float turns) => nextWheel += turns;
    public void Type(string text) => nextTyped += text;

    public bool IsHeld(Key key) => held[(int)key];
    public bool IsTyped(Key key) => IsHeld(key) && changed.Contains(key) || repeated.Contains(key);

    public virtual void NextFrame()
    {
        (pointer, wheel, typed, nextWheel, nextTyped) = (nextPointer, nextWheel, nextTyped, 0, "");
        repeated.Clear();
        repeated.UnionWith(nextRepeated);
        nextRepeated.Clear();

        // One change for each key and frame; the rest waits for the next.
        changed.Clear();
        for (var i = 0; i < waiting.Count;)
        {
            var (key, down) = waiting[i];
            if (!changed.Add(key))
            {
                i++;
                continue;
            }
            held[(int)key] = down;
            waiting.RemoveAt(i);
        }
    }

    public virtual void Listen() { }

    public virtual void Rest(double seconds) { }
}
