using System.Numerics;

namespace Engine;

/// <summary>Puts letters together: Korean, Japanese and Chinese have more of them than a keyboard has keys. It belongs to the system, and works only while somebody writes.</summary>
abstract class InputMethod : IDisposable
{
    /// <summary>So many milliseconds a method has to finish. It takes one or two.</summary>
    protected const int MostPatience = 50;

    /// <summary>What may still change with the next key, as far as the method tells.</summary>
    public abstract string unfinished { get; }

    /// <summary>Where that begins, in the window's units from its top left. The method opens its own windows there.</summary>
    public Vector2 place { get; set; }

    /// <summary>None where the system sees to all of it by itself.</summary>
    public static InputMethod? Begin() => OperatingSystem.IsWindows() ? new WindowsInputMethod() : XInputMethod.Begin();

    /// <summary>What was typed since the last look; null when letters and keys come from the window, as they do without a method.</summary>
    public abstract IEnumerable<Stroke>? Listen(bool isWriting);

    /// <summary>What is unfinished is done as it stands.</summary>
    public abstract string Settle();

    /// <summary>Whether such a key may be meant for the method.</summary>
    public static bool Takes(Key key) => key is not (>= Key.F1 and <= Key.F12 or >= Key.LeftShift and <= Key.RightSuper or >= Key.MouseLeft);

    public virtual void Dispose() { }
}
