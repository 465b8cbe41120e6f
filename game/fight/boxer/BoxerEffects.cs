namespace Game.Fight.Boxer;

/// <summary>Effects that stay on a boxer.</summary>
static class BoxerEffects
{
    /// <summary>None for an empty name or one that does not exist.</summary>
    public static SceneObject? Spawn(string? name, Transform parent) =>
        string.IsNullOrEmpty(name) ? null : ResourceManager.LoadPrefab(name)?.Copy(parent, name);

    public static void Despawn(SceneObject? effect) => effect.OrNull()?.Destroy();
}
