namespace Game.Core;

/// <summary>Sets and clears the flags of any enumeration.</summary>
public static class FlagExtension
{
    static long Bits<T>(T value) where T : struct, Enum => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    static T Value<T>(long bits) where T : struct, Enum => (T)Enum.ToObject(typeof(T), bits);
}
