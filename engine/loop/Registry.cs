namespace Engine;

/// <summary>Everything alive, oldest first. Leaving takes no search, and nobody moves while someone may be walking through.</summary>
sealed class Registry<T> where T : Mortal
{
    readonly List<T?> _places = [];
    int _holes;

    /// <summary>As many as were ever there since the last tidying; those who left are null.</summary>
    public int length => _places.Count;
    public int count => _places.Count - _holes;
    public T? this[int i] => _places[i];

    public void Add(T item)
    {
        item.place = _places.Count;
        _places.Add(item);
    }

    public void Remove(T item)
    {
        if (item.place < 0)
            return;
        _places[item.place] = null;
        item.place = -1;
        _holes++;
    }

    /// <summary>Closes the holes once they are many. Only between frames.</summary>
    public void Tidy()
    {
        if (_holes < 64 || _holes < _places.Count / 4)
            return;
        var kept = 0;
        for (var i = 0; i < _places.Count; i++)
        {
            if (_places[i] is not { } item)
                continue;
            item.place = kept;
            _places[kept++] = item;
        }
        _places.RemoveRange(kept, _places.Count - kept);
        _holes = 0;
    }
}
