namespace Engine;

/// <summary>
/// Hands out copies of its templates and takes them back, so that a fight makes nothing new once it runs. Instances hear
/// <c>OnSpawned(pool)</c> when they are shown, and <c>OnDespawned(pool)</c> before they are hidden.
/// </summary>
public sealed class SpawnPool : SceneComponent
{
    /// <summary>After so many seconds, returned instances that nobody needs are destroyed.</summary>
    const float Patience = 30;

    readonly Dictionary<string, Transform> _templates = [];
    readonly List<Shelf> _shelves = [];
    readonly Dictionary<string, Shelf> _shelfByName = [];
    readonly Dictionary<Transform, Shelf> _shelfOf = [];
    readonly List<Transform> _spawned = [];
    readonly List<double> _spawnTimes = [];

    public string poolName = "";

    /// <summary>Templates that it knows from the beginning, by their names.</summary>
    public SceneObject[] contents = [];

    /// <summary>Seconds until an instance returns by itself; 0: never.</summary>
    public float life;

    /// <summary>Where instances wait.</summary>
    public Transform group => transform;
    public IReadOnlyDictionary<string, Transform> templates => _templates;

    /// <summary>Oldest first.</summary>
    public IReadOnlyList<Transform> spawned => _spawned;

    /// <summary>Keyed by the template's name.</summary>
    /// <param name="ready">So many instances are made at once and kept.</param>
    /// <param name="cull">Whether more than these are let go after a while.</param>
    public void AddTemplate(Transform template, int ready = 1, bool cull = true)
    {
        var name = template.sceneObject.name;
        if (!_templates.TryAdd(name, template))
            return;
        var shelf = new Shelf(template, cull ? ready : int.MaxValue);
        _shelves.Add(shelf);
        _shelfByName.Add(name, shelf);
        for (var i = 0; i < ready; i++)
            Return(Make(shelf), shelf, group);
    }

    /// <summary>Null for an unknown template. Without a parent it stays in <see cref="group"/>.</summary>
    public Transform? Spawn(string template, Transform? parent = null)
    {
        if (isGone || !_shelfByName.TryGetValue(template, out var shelf))
            return null;

        parent = parent.OrNull() ?? group;
        if (shelf.Take() is { } instance)
        {
            instance.SetParent(parent, keepWorld: false);
            instance.Place(shelf.template.localPosition, shelf.template.localRotation, shelf.template.localScale);
            instance.sceneObject.active = true;
        }
        else
        {
            instance = Make(shelf, parent);
        }
        _spawned.Add(instance);
        _spawnTimes.Add(Clock.exactTime);
        instance.sceneObject.Broadcast("OnSpawned", this);
        return instance;
    }

    /// <summary>Does nothing with what it did not hand out.</summary>
    public void Despawn(Transform? instance, Transform? parent = null)
    {
        if (instance is null || _spawned.IndexOf(instance) is var place && place < 0)
            return;
        _spawned.RemoveAt(place);
        _spawnTimes.RemoveAt(place);
        if (instance.isGone)
            _shelfOf.Remove(instance);
        else
            Return(instance, _shelfOf[instance], parent.OrNull() ?? group);
    }

    public bool IsSpawned(Transform t) => _spawned.Contains(t);

    public Transform? TemplateOf(Transform instance) => _shelfOf.GetValueOrDefault(instance)?.template;

    protected override void Created()
    {
        Pools.Keeper.all.Add(this);
        foreach (var template in contents)
            AddTemplate(template.transform);
    }

    protected override void Destroyed()
    {
        Pools.Keeper.all.Remove(this);
        foreach (var instance in _spawned.ToArray())
            instance.sceneObject.Destroy();
        _spawned.Clear();
    }

    internal void ReturnBelow(Transform dying)
    {
        for (var i = _spawned.Count - 1; i >= 0; i--)
        {
            for (var above = _spawned[i].parent; above is not null; above = above.parent)
            {
                if (!ReferenceEquals(above, dying))
                    continue;
                Despawn(_spawned[i]);
                break;
            }
        }
    }

    internal void Tidy()
    {
        for (var i = _spawned.Count - 1; i >= 0; i--)
            if (i < _spawned.Count && (_spawned[i].isGone || life > 0 && Clock.exactTime - _spawnTimes[i] >= life - 1e-5))
                Despawn(_spawned[i]);

        for (var i = 0; i < _shelves.Count; i++)
        {
            if (_shelves[i].LetGo() is not { } surplus)
                continue;
            _shelfOf.Remove(surplus);
            surplus.sceneObject.Destroy();
        }
    }

    Transform Make(Shelf shelf, Transform? parent = null)
    {
        var instance = shelf.template.sceneObject.Copy(parent ?? group).transform;
        instance.sceneObject.active = true;
        _shelfOf[instance] = shelf;
        return instance;
    }

    void Return(Transform instance, Shelf shelf, Transform parent)
    {
        instance.sceneObject.Broadcast("OnDespawned", this);
        instance.sceneObject.active = false;
        instance.SetParent(parent, keepWorld: false);
        shelf.Put(instance);
    }

    /// <summary>The instances of one template that wait.</summary>
    sealed class Shelf(Transform template, int ready)
    {
        readonly Stack<Transform> _waiting = new();
        double _lastUse;

        public readonly Transform template = template;

        public Transform? Take()
        {
            _lastUse = Clock.exactTime;
            while (_waiting.TryPop(out var instance))
                if (!instance.isGone)
                    return instance;
            return null;
        }

        public void Put(Transform instance)
        {
            _lastUse = Clock.exactTime;
            _waiting.Push(instance);
        }

        /// <summary>One that nobody needs any more.</summary>
        public Transform? LetGo() => _waiting.Count > ready && Clock.exactTime - _lastUse > Patience ? _waiting.Pop() : null;
    }
}
