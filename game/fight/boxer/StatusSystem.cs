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

    public void ApplyEffect(int id, string? effectName) => Show(_effects, id, effectName, NewReplayEventType.ApplyStatusEffect);

    public void ApplyEndTimeEffect(int id, string? effectName) => Show(_endEffects, id, effectName, NewReplayEventType.ApplyStatusEndTimeEffect);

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

    public void Reset(int id)
    {
        _idles.RemoveAll(it => it.id == id);
        ResetEffect(id);
    }

    public override void Reset()
    {
        foreach (var effect in _effects.Values.Concat(_endEffects.Values))
            BoxerEffects.Despawn(effect);
        _idles.Clear();
        _effects.Clear();
        _endEffects.Clear();
    }

    void Show(Dictionary<int, SceneObject> effects, int id, string? name, NewReplayEventType record)
    {
        // An effect that ended by itself makes room for the next.
        if (effects.GetValueOrDefault(id) != null || BoxerEffects.Spawn(name, target.transform) is not { } effect)
            return;

        effects[id] = effect;
        BoxerRecords.Add(record, target, id, name!);
    }
}
