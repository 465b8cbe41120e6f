namespace Game.Fight.Special.MegaPunch;

/// <summary>What shines on a boxer for the time of his mega punch, whoever plays that: a match, a record or a preview.</summary>
public sealed class MegaPunchEffects(Character boxer)
{
    readonly List<EffectObject> _effects = [];

    public bool isShining => _effects.Exists(EffectObject.IsUsing);

    public void Create(string name)
    {
        if (!Options.hitEffect || EffectObject.Create(boxer.sceneObject, name) is not { } effect)
            return;
        effect.Play();
        _effects.Add(effect);
    }

    /// <summary>Its scene has brought it.</summary>
    public void Add(EffectObject effect) => _effects.Add(effect);

    public void End()
    {
        foreach (var effect in _effects.Where(EffectObject.IsUsing).ToArray())
            effect.Destroy();
        _effects.Clear();
    }
}
