namespace Game.Fight.Boxer;

/// <summary>Effects that stay on a boxer.</summary>
static class BoxerEffects
{
    /// <summary>None for an empty name or one that does not exist.</summary>
    public static SceneObject? Spawn(string? name, Transform parent, string pool = EffectObject.PoolName)
    {
        if (string.IsNullOrEmpty(name) || EffectObject.Create(parent.sceneObject, name[(name.LastIndexOf('/') + 1)..], pool) is not { } effect)
            return null;
        effect.Play();
        return effect.sceneObject;
    }

    public static void Despawn(SceneObject? effect)
    {
        if (effect.OrNull() is not { } shown)
            return;

        // One that rests would not hear of its end.
        shown.active = true;
        shown.GetBelow<EffectObject>()?.Destroy();
    }
}
