namespace Game.Fight.Effects;

public sealed partial class EffectObject
{
    /// <summary>The pool of effects that nobody gave another.</summary>
    public const string PoolName = "Effect";

    public const string EffectFilePath = "prefabs/effects", TAG_NAME_EFFECT = "Effect";

    /// <summary>All that are handed out.</summary>
    public static readonly HashSet<EffectObject> usings = [];

    /// <summary>Names that have no template: asked for once, never again.</summary>
    static readonly HashSet<string> unavailablePrefabs = [];

    public static Transform? Load(string name, string poolName)
    {
        if (unavailablePrefabs.Contains(name))
            return null;
        if (poolName.Length > 0 && PoolExtension.CreatePool(poolName).templates.TryGetValue(name, out var known))
            return known;
        if (ResourceManager.LoadPrefab($"{EffectFilePath}/{name}") is { } template && template.Get<EffectObject>() != null)
        {
            template.name = name;
            return template.transform;
        }
        unavailablePrefabs.Add(name);
        return null;
    }

    /// <summary>An effect under the target, ready to <see cref="Play"/>; null when there is none of that name.</summary>
    public static EffectObject? Create(SceneObject target, string name, string poolName = PoolName) =>
        Load(name, poolName) is { } template ? Create(target, template, poolName) : null;

    /// <param name="onDestroy">Hears the index when the effect is over.</param>
    public static EffectObject? Create(SceneObject target, string name, int index, Action<int> onDestroy)
    {
        if (Create(target, name) is not { } effect)
            return null;
        (effect._index, effect._onDestroyCallBack) = (index, onDestroy);
        return effect;
    }

    public static EffectObject? Create(SceneObject target, Transform template, string poolName = PoolName)
    {
        if (CreateInstance(template, poolName, target.transform) is not { } instance)
            return null;
        (instance.localPosition, instance.localRotation, instance.localScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        instance.sceneObject.tag = TAG_NAME_EFFECT;
        if (instance.sceneObject.GetBelow<EffectObject>(hiddenToo: true) is { } effect)
        {
            effect.Init(target);
            return effect;
        }

        if (Pools.Get(poolName) is { } pool && pool.IsSpawned(instance))
            pool.Despawn(instance, pool.group);
        else
            instance.sceneObject.Destroy();
        return null;
    }

    public static Transform? CreateInstance(Transform template, string poolName, Transform? parent = null)
    {
        if (poolName.Length == 0)
            return template.sceneObject.Copy(parent).transform;
        var pool = PoolExtension.CreatePool(poolName);
        pool.AddTemplate(template);
        return pool.Spawn(template.sceneObject.name, parent);
    }

    public static bool IsUsing(EffectObject? effect) => effect != null && usings.Contains(effect);

    public static void DespawnAll() => PoolExtension.DespawnAll(PoolName);

    public static void DespawnAll(string poolName) => End(effect => effect.IsSpawned(poolName));

    public static void DespawnOnDown() => End(effect => effect._DeaspawnOnDown && effect.IsSpawned(PoolName));

    public static void DestroyPool() => PoolExtension.DestroyPool(PoolName);

    static void End(Predicate<EffectObject> isMeant)
    {
        foreach (var effect in usings.Where(effect => isMeant(effect)).ToArray())
            effect.Destroy();
    }
}
