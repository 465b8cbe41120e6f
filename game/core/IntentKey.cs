using System.Runtime.CompilerServices;

namespace Game.Core;

/// <summary>Names a value that an <see cref="Intent"/> carries. <see cref="IntentKey{T}"/> also knows its type.</summary>
public abstract class IntentKey(string name)
{
    public string Name => name;

    /// <summary>Makes the value out of what the server sent under the name.</summary>
    internal abstract object? Read(JsonData json);

    public override string ToString() => name;
}

/// <summary>
/// A value that travels in an <see cref="Intent"/>. Its reader declares the key, and whoever sends the value writes it under that key:
/// so the compiler knows both.
/// </summary>
/// <param name="read">For values that are more than one record.</param>
/// <param name="name">The key's own name when none is given. For game data it is the server's.</param>
public sealed class IntentKey<T>(Func<JsonData, T?>? read, [CallerMemberName] string name = "") : IntentKey(name)
{
    public IntentKey([CallerMemberName] string name = "") : this(null, name)
    {
    }

    internal override object? Read(JsonData json) => read != null ? read(json) : JsonMapper.ToObject<T>(json);
}
