namespace Engine;

/// <summary>The scenes of one world.</summary>
sealed class SceneSet
{
    readonly List<Scene> _loaded = [];
    readonly Queue<SceneLoad> _coming = [];
    Scene _active;

    /// <summary>A world begins with an empty scene, so that there is always one for new objects.</summary>
    public SceneSet() => _loaded.Add(_active = new(""));

    public event Action<Scene, LoadMode>? onLoaded;
    public event Action<Scene>? onUnloaded;
    public event Action<Scene, Scene>? onActiveChanged;

    public IReadOnlyList<Scene> loaded => _loaded;

    /// <summary>Where those objects are that survive the loading of scenes.</summary>
    public Scene kept { get; } = new("Kept");

    public Scene active
    {
        get => _active;
        set
        {
            if (value == _active || !value.isLoaded)
                return;
            var before = _active;
            _active = value;
            onActiveChanged?.Invoke(before, value);
        }
    }

    public static SceneObject? Template(string name) => AssetLoader.Load<SceneObject>($"scenes/{name}");

    public Scene Load(SceneObject template, LoadMode mode)
    {
        var old = mode == LoadMode.Single ? _loaded.ToArray() : [];
        var scene = new Scene(template.name);
        _loaded.Add(scene);
        foreach (var other in old)
            Empty(other);
        if (mode == LoadMode.Single)
            active = scene;
        foreach (var other in old)
            Forget(other);

        Fill(scene, template);
        onLoaded?.Invoke(scene, mode);
        return scene;
    }

    public SceneLoad LoadLater(string name, LoadMode mode)
    {
        var load = new SceneLoad(name, mode);
        _coming.Enqueue(load);
        return load;
    }

    /// <summary>Once a frame: whoever shows the progress gets a frame between the two halves of the work.</summary>
    public void Advance()
    {
        if (!_coming.TryPeek(out var load))
            return;
        if (load.progress == 0)
        {
            load.progress = Template(load.name) != null ? 0.5f : 1;
            return;
        }
        _coming.Dequeue();
        if (Template(load.name) is { } template)
            Load(template, load.mode);
        load.progress = 1;
    }

    /// <summary>The last scene stays: new objects need a place.</summary>
    public void Unload(Scene scene)
    {
        if (!scene.isLoaded || _loaded.Count < 2 || !_loaded.Contains(scene))
            return;
        Empty(scene);
        if (scene == _active)
            active = _loaded.First(s => s != scene);
        Forget(scene);
    }

    public void DropAll()
    {
        foreach (var scene in _loaded)
            Empty(scene);
        Empty(kept);
    }

    static void Empty(Scene scene)
    {
        while (scene.rootPlaces.Count > 0)
            scene.rootPlaces[^1].sceneObject.Destroy();
    }

    void Forget(Scene scene)
    {
        _loaded.Remove(scene);
        scene.isLoaded = false;
        onUnloaded?.Invoke(scene);
    }

    /// <summary>The roots come to life together: all are created before the first is enabled.</summary>
    static void Fill(Scene scene, SceneObject template)
    {
        var all = template.Sleeper();
        all.TellFieldsSet();
        var changed = World.current.Borrow();
        var roots = all.transform.ToArray();
        foreach (var root in roots)
        {
            root.Attach(null, scene);
            root.sceneObject.EnterWorld(World.current);
        }
        foreach (var root in roots)
            root.sceneObject.FindChanged(changed);
        SceneObject.TellChanged(changed);
        World.current.GiveBack(changed);
    }
}
