namespace Game.Core;

/// <summary>Picks keys, each as often as its weight is of the whole.</summary>
public class FilteredRandomWeight<T>
{
    readonly List<(T Key, int Weight)> _entries = [];

    public int totalWeight => _entries.Sum(entry => entry.Weight);
    public int Count => _entries.Count;
    public bool isEmpty => Count == 0;

    /// <summary>A weight below 1 adds nothing.</summary>
    public void Add(T key, int weight)
    {
        if (weight > 0)
            _entries.Add((key, weight));
    }

    public void Remove(T key)
    {
        if (IndexOf(key) is >= 0 and var index)
            _entries.RemoveAt(index);
    }

    public bool SubtractWeight(T key, int weight) => Change(key, -weight);

    public bool Next([MaybeNullWhen(false)] out T key) => Next(0, out key);

    /// <summary>Picks as if the weights added up to at least so much: what is missing is the chance of no pick at all.</summary>
    public bool Next(int minTotalWeight, [MaybeNullWhen(false)] out T key)
    {
        key = default;
        if (isEmpty)
            return false;

        var point = RandomSource.main.Range(0, Math.Max(totalWeight, minTotalWeight));
        foreach (var (candidate, weight) in _entries)
        {
            point -= weight;
            if (point < 0)
            {
                key = candidate;
                return true;
            }
        }

        return false;
    }

    public void Clear() => _entries.Clear();

    int IndexOf(T key) => _entries.FindIndex(entry => EqualityComparer<T>.Default.Equals(entry.Key, key));

    bool Change(T key, int weight)
    {
        if (IndexOf(key) is not (>= 0 and var index))
            return false;

        _entries[index] = (_entries[index].Key, Math.Max(0, _entries[index].Weight + weight));
        return true;
    }
}
