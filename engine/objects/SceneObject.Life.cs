namespace Engine;

partial class SceneObject
{
    bool _active = true, _isEnding;

    /// <summary>Its own switch.</summary>
    public bool active
    {
        get => _active && !isGone;
        set
        {
            if (_active == value || isGone || _isEnding)
                return;
            _active = value;
            RefreshShown();
        }
    }

    /// <summary>It is switched on, and everything above it too.</summary>
    public bool isShown { get; private set; }

    /// <summary>Hides it and takes it out of the tree at once; <c>Destroyed</c> runs at the end of the frame.</summary>
    public void Destroy()
    {
        if (isGone || _isEnding)
            return;

        _isEnding = true;
        if (!isTemplate)
            Pools.Keeper.ReturnBelow(transform);
        _active = false;
        RefreshShown();     // whatever a Disabled hook moves out of the tree now survives
        transform.Attach(null, null);
        Die();
    }

    /// <summary>The same with <c>Destroyed</c> in the call.</summary>
    public void DestroyNow()
    {
        if (!World.exists)
        {
            Destroy();
            return;
        }
        var before = World.current.deadCount;
        Destroy();
        World.current.RunDestroyed(before);
    }

    /// <summary>Loading another scene leaves it alone, with the whole tree in which it stands.</summary>
    public void KeepThroughLoads()
    {
        if (isGone || isTemplate)
            return;
        var root = transform;
        while (root.parent is { } above)
            root = above;
        root.Attach(null, World.current.scenes.kept);
    }

    /// <summary>It was moved in the tree, with everything below.</summary>
    internal void Moved()
    {
        if (isTemplate)
        {
            if (transform.parent is { sceneObject.isTemplate: false })
                Wake();
            return;
        }

        RefreshShown();
        if (!isShown)
            return;
        var list = World.current.Borrow();
        CollectShown(list);
        foreach (var component in list)
            component.TellParentHasChanged();
        World.current.GiveBack(list);
    }

    /// <summary>A sleeping tree begins to live.</summary>
    internal void Wake()
    {
        if (transform.parent is null && transform.scene == null)
            transform.Attach(null, World.current.scenes.active);
        EnterWorld(World.current);
        RefreshShown();
    }

    internal void EnterWorld(World world)
    {
        isTemplate = false;
        world.objects.Add(this);
        foreach (var component in _components)
            world.components.Add(component);
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.EnterWorld(world);
    }

    /// <summary>Finds out who is shown now, and tells those for whom that changed.</summary>
    void RefreshShown()
    {
        if (isTemplate)
            return;
        var changed = World.current.Borrow();
        FindChanged(changed);
        TellChanged(changed);
        World.current.GiveBack(changed);
    }

    /// <summary>Parents come first.</summary>
    internal void FindChanged(List<SceneComponent> changed)
    {
        var shown = _active && !isGone && (transform.parent?.sceneObject.isShown ?? true);
        if (shown == isShown)
            return;
        isShown = shown;
        changed.AddRange(_components);
        for (var i = 0; i < transform.childCount; i++)
            transform[i].sceneObject.FindChanged(changed);
    }

    /// <summary>Every hook may change the tree again, so each component looks for itself how things stand.</summary>
    internal static void TellChanged(List<SceneComponent> changed)
    {
        foreach (var component in changed)
            component.BeCreated();
        foreach (var component in changed)
        {
            component.UpdateLive();
            if (component.routineCount > 0 && !component.sceneObject.isShown)
                component.StopRoutines();
        }
    }

    void Die()
    {
        isGone = true;
        foreach (var component in _components)
            component.BeGone();
        _components.Clear();
        if (!isTemplate)
            World.current.objects.Remove(this);
        while (transform.childCount > 0)
        {
            var child = transform[transform.childCount - 1].sceneObject;
            child.transform.Attach(null, null);
            child.Die();
        }
    }
}
