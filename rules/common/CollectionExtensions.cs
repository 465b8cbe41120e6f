namespace Rules.Common;

public static class CollectionExtensions
{
    /// <summary>The value of a key. Where there is none yet, a new one begins.</summary>
    public static TValue GetOrAdd<TKey, TValue>(this IDictionary<TKey, TValue> table, TKey key) where TValue : new() =>
        table.TryGetValue(key, out var known) ? known : table[key] = new();
}
