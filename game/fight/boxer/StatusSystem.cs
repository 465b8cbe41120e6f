namespace Game.Fight.Boxer;

/// <summary>What buffs make of his looks: each may give him a way to stand, and an effect that stays on him.</summary>
public sealed class StatusSystem(Character boxer) : CharacterComponent(boxer)
{
    readonly List<(int id, string clip)> _idles = [];
    readonly Dictionary<int, SceneObject> _effects = [], _endEffects = [];

    /// <summary>Of the buff that came last.</summary>
    public string? CurrentIdle => _idles.Count > 0 ? _idles[^1].clip : null;

    public void Apply(int id, string? anim, string? effect)
    {
        if (!string.IsNullOrEmpty(anim))
        {
            _idles.RemoveAll(it => it.id == id);
            _idles.Add((id, anim));
        }
        ApplyEffect(id, effect);
    }

    public void ApplyEffect(int id, string? effectName)
    {
        if (_effects.GetValueOrDefault(id) != null || BoxerEffects.Spawn(effectName, target.transform) is not { } effect)
            return;

        _effects[id] = effect;
        BoxerRecords.Add(NewReplayEventType.ApplyStatusEffect, target, id, effectName!);
    }

    /// <summary>One that ends by itself makes room for the next.</summary>
    public void ApplyEndTimeEffect(int id, string? effectName)
    {
        if (string.IsNullOrEmpty(effectName) || _endEffects.ContainsKey(id)
            || EffectObject.Create(target.sceneObject, effectName, id, ended => _endEffects.Remove(ended)) is not { } effect)
            return;

        _endEffects[id] = effect.sceneObject;
        effect.Play();
        BoxerRecords.Add(NewReplayEventType.ApplyStatusEndTimeEffect, target, id, effectName);
    }

    public void PlayEffect(int id, bool play)
    {
        if (_effects.GetValueOrDefault(id).OrNull() is not { } effect)
            return;

        effect.active = play;
        BoxerRecords.Add(NewReplayEventType.PlayStatusEffect, target, id, play);
    }

    public void ResetEffect(int id)
    {
        if (!_effects.Remove(id, out var effect))
            return;

        BoxerEffects.Despawn(effect);
        BoxerRecords.Add(NewReplayEventType.ResetStatusEffect, target, id);
    }

    /// <summary>The match is decided, and nothing shines on.</summary>
    public void EndEffects()
    {
        foreach (var id in _effects.Keys.ToArray())
            ResetEffect(id);
    }

    public void Reset(int id)
    {
        _idles.RemoveAll(it => it.id == id);
        ResetEffect(id);
    }

    public override void Reset()
    {
        var shown = _effects.Values.Concat(_endEffects.Values).ToList();
        _idles.Clear();
        _effects.Clear();
        _endEffects.Clear();
        shown.ForEach(BoxerEffects.Despawn);
    }
}
