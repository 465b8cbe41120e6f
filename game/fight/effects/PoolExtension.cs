namespace Game.Fight.Effects;

/// <summary>
/// The game's pools of effects, list cells and numbers, by pool and template name. Nothing here complains of a missing pool or
/// template: an effect that isn't there is not shown.
/// </summary>
public sealed class PoolExtension : MonoSingleton<PoolExtension>
{
    /// <summary>Names of pools that others ask for.</summary>
    public static class PoolName
    {
        public const string RoundEffect = "RoundEffect", DamageEffect = "DamageEffect", GloveEffect = "GloveEffect", HitEffect = "HitEffect",
            SkillShop = "SkillShop", Sponsor = "Sponsor", GroggyEffect = "GroggyEffect";
    }

    static readonly (string pool, string template)[] _matchPools =
    [
        ("FlashEffect", "prefabs/effects/FlashEffectPool"),
        ("RoundEffect", "prefabs/effects/RoundEffectPool"),
        ("GroggyEffect", "prefabs/effects/GroggyEffectPool"),
        ("DamageEffect", "prefabs/effects/DamageEffectPool"),
        ("DamageRecoveryPool", "prefabs/effects/DamageRecoveryEffectPool"),
    ];

    /// <summary>The pools of a match; those that are there stay.</summary>
    public void InitPools()
    {
        foreach (var (pool, template) in _matchPools)
            LoadPool(pool, template, async: true);
    }

    public static void LoadPool(string poolName, string path, bool async)
    {
        if (Pools.Has(poolName))
            return;
        if (async)
            ResourceManager.LoadAsync(path, OnPoolLoadDone);
        else
            OnPoolLoadDone(path, ResourceManager.LoadPrefab(path));
    }

    public static void OnPoolLoadDone(string path, object? asset)
    {
        if (asset is SceneObject template && template.Get<SpawnPool>() is { } pool && !Pools.Has(pool.poolName))
            template.Copy(FindPoolParent(template.layer));
    }

    /// <summary>Pools of the screen hang below its camera, all others below the object "Pools".</summary>
    public static Transform? FindPoolParent(int layer)
    {
        var parent = layer == Layers.Number("NEW_UI")
            ? UiCamera.ForLayer(layer)?.transform is { } camera ? camera.Find("Pools") ?? camera : null
            : SceneObject.Find("Pools")?.transform;
        return parent ?? (available ? instance.transform : null);
    }

    public static SpawnPool CreatePool(string poolName)
    {
        if (Pools.Get(poolName) is { } known)
            return known;
        var pool = Pools.Create(poolName);
        if (SceneObject.Find("Pools") is { } parent)
            pool.transform.SetParent(parent.transform, keepWorld: false);
        return pool;
    }

    public static void DestroyPool(string poolName) => Pools.Destroy(poolName);

    public static bool IsPoolExists(string poolName) => poolName.Length > 0 && Pools.Has(poolName);

    /// <summary>Templates must have been added before; nothing is loaded in the middle of a fight.</summary>
    public static SceneObject? Spawn(string poolName, string name, Transform? parent = null)
    {
        if (Pools.Get(poolName)?.Spawn(name, parent) is not { } instance)
            return null;
        if (instance.sceneObject.GetBelow<PositionTween>(hiddenToo: true) is { } tween)
        {
            tween.ResetToBeginning();
            tween.enabled = true;
        }
        instance.sceneObject.Broadcast("ParentHasChanged");
        return instance.sceneObject;
    }

    public static SceneObject? Spawn(string poolName, string name, SceneObject? parent) => Spawn(poolName, name, parent?.transform);

    public static void DespawnAll(string poolName)
    {
        if (Pools.Get(poolName) is { } pool)
            foreach (var instance in pool.spawned.ToArray())
                pool.Despawn(instance, pool.group);
    }

    public void DespawnEffect(string poolName, SceneObject obj)
    {
        if (IsSpawned(poolName, obj) && Pools.Get(poolName) is { } pool)
            pool.Despawn(obj.transform, pool.group);
    }

    public static bool IsSpawned(string poolName, SceneObject obj) => poolName.Length > 0 && (Pools.Get(poolName)?.IsSpawned(obj.transform) ?? false);

    public static bool IsInstanced(string poolName, SceneObject obj) => poolName.Length > 0 && Pools.Get(poolName)?.TemplateOf(obj.transform) != null;

    /// <summary>Shows one of each template for a frame, so that the first blow does not wait for the graphics.</summary>
    public void PreRendering(SceneComponent target, string poolName) => target.StartRoutine(Show(poolName));

    static IEnumerator Show(string poolName)
    {
        if (Pools.Get(poolName) is not { } pool)
            yield break;
        var shown = pool.templates.Keys.ToArray().Select(name => pool.Spawn(name, pool.transform)).OfType<Transform>().ToList();
        yield return null;
        foreach (var instance in shown)
            pool.Despawn(instance);
    }
}
