namespace Engine;

partial class SceneObject
{
    /// <summary>The first component that is a <typeparamref name="T"/>, which may be an interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;
        return null;
    }

    /// <summary>A new one where there was none.</summary>
    public T GetOrAddComponent<T>() where T : SceneComponent => Get<T>() ?? Add<T>();

    /// <summary>Looks at itself first, then below in the order of the tree.</summary>
    public T? GetBelow<T>(bool hiddenToo = false) where T : class
    {
        if (!hiddenToo && !isLookedAt)
            return null;
        var found = Get<T>();
        for (var i = 0; found is null && i < transform.childCount; i++)
            found = transform[i].sceneObject.GetBelow<T>(hiddenToo);
        return found;
    }

    /// <summary>Looks at itself first, then at its parents, hidden ones too.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = transform; at is not null; at = at.parent)
            if (at.sceneObject.Get<T>() is { } found)
                return found;
        return null;
    }

    public List<T> AllOn<T>() where T : class
    {
        var all = new List<T>();
        Collect(all);
        return all;
    }

    public List<T> AllBelow<T>(bool hiddenToo = false) where T : class
    {
        var all = new List<T>();
        CollectBelow(all, hiddenToo);
        return all;
    }

    /// <summary>A shown object, by name or by path: "Name", "Parent/Name", or "/Root/Name" from the very top.</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        var all = World.current.objects;
        for (var i = 0; i < all.length; i++)
            if (all[i] is { isShown: true } found && found.IsAt(nameOrPath))
                return found;
        return null;
    }

    public static SceneObject? FindTagged(string tag)
    {
        var all = World.current.objects;
        for (var i = 0; i < all.length; i++)
            if (all[i] is { isShown: true } found && found.tag == tag)
                return found;
        return null;
    }

    public static List<SceneObject> AllTagged(string tag)
    {
        var (all, tagged) = (World.current.objects, new List<SceneObject>());
        for (var i = 0; i < all.length; i++)
            if (all[i] is { isShown: true } found && found.tag == tag)
                tagged.Add(found);
        return tagged;
    }

    /// <summary>All shown objects of that name, whatever the case of its letters. Oldest first.</summary>
    public static List<SceneObject> AllNamed(string name)
    {
        var (all, named) = (World.current.objects, new List<SceneObject>());
        for (var i = 0; i < all.length; i++)
            if (all[i] is { isShown: true } found && found.name.Equals(name, StringComparison.OrdinalIgnoreCase))
                named.Add(found);
        return named;
    }

    /// <summary>The oldest component that is a <typeparamref name="T"/>.</summary>
    public static T? FindFirst<T>(bool hiddenToo = false) where T : class => (T?)(object?)World.current.components.First(typeof(T), hiddenToo);

    /// <summary>Oldest first.</summary>
    public static List<T> FindAll<T>(bool hiddenToo = false) where T : class
    {
        var all = World.current.Borrow();
        World.current.components.Collect(typeof(T), all, hiddenToo);
        var found = new List<T>(all.Count);
        foreach (var one in all)
            found.Add((T)(object)one);
        World.current.GiveBack(all);
        return found;
    }

    /// <summary>The shown components of all classes that somebody wants. Oldest first.</summary>
    public static List<SceneComponent> FindAll(Predicate<Type> isWanted)
    {
        var found = new List<SceneComponent>();
        World.current.components.Collect(isWanted, found);
        return found;
    }

    /// <summary>In a template nothing is shown; there the own switches count.</summary>
    bool isLookedAt => isShown || isTemplate && _active;

    void Collect<T>(List<T> all) where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                all.Add(found);
    }

    void CollectBelow<T>(List<T> all, bool hiddenToo) where T : class
    {
        if (!hiddenToo && !isLookedAt)
            return;
        Collect(all);
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.CollectBelow(all, hiddenToo);
    }

    /// <summary>Compares from the end, so a path may begin anywhere in the tree.</summary>
    bool IsAt(ReadOnlySpan<char> path)
    {
        for (var at = transform; ; at = at.parent)
        {
            var slash = path.LastIndexOf('/');
            if (at is null)
                return path.IsEmpty;
            if (!path[(slash + 1)..].SequenceEqual(at.sceneObject.name))
                return false;
            if (slash < 0)
                return true;
            path = path[..slash];
            if (path.IsEmpty)
                return at.parent is null;
        }
    }
}
