namespace Engine;

/// <summary>All components alive, those of each class by themselves: whoever looks for one kind need not look at all others.</summary>
sealed class ComponentSet
{
    static readonly Comparison<SceneComponent> _byArrival = static (x, y) => x.arrival.CompareTo(y.arrival);

    readonly Dictionary<Type, Registry<SceneComponent>> _classes = [];

    /// <summary>For each type that somebody looked for, the classes that are one.</summary>
    readonly Dictionary<Type, List<Registry<SceneComponent>>> _kinds = [];

    long _arrivals;
    bool _hasHoles;

    public void Add(SceneComponent component)
    {
        component.arrival = ++_arrivals;
        ClassOf(component.GetType()).Add(component);
    }

    public void Remove(SceneComponent component)
    {
        ClassOf(component.GetType()).Remove(component);
        _hasHoles = true;
    }

    /// <summary>Those of a type, which may be an interface. Oldest first.</summary>
    public void Collect(Type type, List<SceneComponent> found, bool hiddenToo) => Collect(KindsOf(type), found, hiddenToo);

    /// <summary>Those shown of the classes that somebody wants. Oldest first.</summary>
    public void Collect(Predicate<Type> isWanted, List<SceneComponent> found) =>
        Collect([.. _classes.Where(one => isWanted(one.Key)).Select(one => one.Value)], found, hiddenToo: false);

    static void Collect(List<Registry<SceneComponent>> kinds, List<SceneComponent> found, bool hiddenToo)
    {
        foreach (var kind in kinds)
            for (var i = 0; i < kind.length; i++)
                if (kind[i] is { } one && (hiddenToo || one.sceneObject.isShown))
                    found.Add(one);
        if (kinds.Count > 1)
            found.Sort(_byArrival);
    }

    public SceneComponent? First(Type type, bool hiddenToo)
    {
        SceneComponent? first = null;
        foreach (var kind in KindsOf(type))
            for (var i = 0; i < kind.length; i++)
                if (kind[i] is { } one && (hiddenToo || one.sceneObject.isShown))
                {
                    first = first is null || one.arrival < first.arrival ? one : first;
                    break;
                }
        return first;
    }

    /// <summary>Only between frames, when nobody walks through.</summary>
    public void Tidy()
    {
        if (!_hasHoles)
            return;
        _hasHoles = false;
        foreach (var kind in _classes.Values)
            kind.Tidy();
    }

    Registry<SceneComponent> ClassOf(Type type)
    {
        if (_classes.TryGetValue(type, out var known))
            return known;
        _classes[type] = known = new();
        foreach (var (wanted, kinds) in _kinds)
            if (wanted.IsAssignableFrom(type))
                kinds.Add(known);
        return known;
    }

    List<Registry<SceneComponent>> KindsOf(Type type)
    {
        if (!_kinds.TryGetValue(type, out var kinds))
            _kinds[type] = kinds = [.. _classes.Where(one => type.IsAssignableFrom(one.Key)).Select(one => one.Value)];
        return kinds;
    }
}
