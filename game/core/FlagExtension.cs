namespace Game.Core;

/// <summary>Sets and clears the flags of any enumeration.</summary>
public static class FlagExtension
{
    public static T AddFlag<T>(this T baseflag, T flag) where T : struct, Enum => Value<T>(Bits(baseflag) | Bits(flag));

    public static T AddFlag<T>(this T baseflag, T flag, Func<bool> predicate) where T : struct, Enum => predicate() ? baseflag.AddFlag(flag) : baseflag;

    public static T RemoveFlag<T>(this T baseflag, T flag) where T : struct, Enum => Value<T>(Bits(baseflag) & ~Bits(flag));

    public static T RemoveFlag<T>(this T baseflag, T flag, Func<bool> predicate) where T : struct, Enum =>
        predicate() ? baseflag.RemoveFlag(flag) : baseflag;

    static long Bits<T>(T value) where T : struct, Enum => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    static T Value<T>(long bits) where T : struct, Enum => (T)Enum.ToObject(typeof(T), bits);
}
