namespace Rules.Common;

/// <summary>Lists of values by key, the keys in order. Asking for a key that is not there makes it an empty list.</summary>
public sealed class MultiSortedDictionary<Key, Value>(IComparer<Key>? comparer = null)
    where Key : notnull
{
    readonly SortedDictionary<Key, List<Value>> _dic = new(comparer);

    public IEnumerable<Key> keys => _dic.Keys;

    /// <summary>How many keys there are.</summary>
    public int Count => _dic.Count;

    public List<Value> this[Key key] => _dic.GetOrAdd(key);

    public void Add(Key key, Value value) => this[key].Add(value);

    public bool Remove(Key key) => _dic.Remove(key);

    /// <summary>Removes the first such value, and the key with its last one.</summary>
    public bool Remove(Key key, Value value)
    {
        if (!this[key].Remove(value))
            return false;

        if (this[key].Count == 0)
            _dic.Remove(key);
        return true;
    }

    public void Clear() => _dic.Clear();

    public bool ContainsKey(Key key) => _dic.ContainsKey(key);

    public bool TryGetValue(Key key, [MaybeNullWhen(false)] out List<Value> outList) => _dic.TryGetValue(key, out outList);
}
