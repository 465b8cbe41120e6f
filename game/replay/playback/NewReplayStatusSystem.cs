namespace Game.Replay.Playback;

/// <summary>Effects that stay on a boxer, by the number of the status that brought them.</summary>
public sealed class NewReplayStatusSystem(Character boxer)
{
    readonly Dictionary<int, EffectObject> _effects = [], _endTimeEffects = [];

    public void ApplyEffect(int id, string effectName)
    {
        if (effectName.Length > 0 && !_effects.ContainsKey(id))
            Show(_effects, id, EffectObject.Create(boxer.sceneObject, effectName));
    }

    /// <summary>One that ends by itself makes room for the next.</summary>
    public void ApplyEndTimeEffect(int id, string effectName)
    {
        if (effectName.Length > 0 && !_endTimeEffects.ContainsKey(id))
            Show(_endTimeEffects, id, EffectObject.Create(boxer.sceneObject, effectName, id, ended => _endTimeEffects.Remove(ended)));
    }

    public void PlayEffect(int id, bool play) => Play(_effects, id, play);

    public void PlayEndTimeEffect(int id, bool play) => Play(_endTimeEffects, id, play);

    public void Reset(int id)
    {
        if (_effects.Remove(id, out var effect) && EffectObject.IsUsing(effect))
            effect.Destroy();
    }

    public void ResetAllEffect()
    {
        var shown = _effects.Values.Concat(_endTimeEffects.Values).Where(EffectObject.IsUsing).ToList();
        _effects.Clear();
        _endTimeEffects.Clear();
        shown.ForEach(effect => effect.Destroy());
    }

    static void Show(Dictionary<int, EffectObject> effects, int id, EffectObject? effect)
    {
        if (effect == null)
            return;
        effects[id] = effect;
        effect.Play();
    }

    static void Play(Dictionary<int, EffectObject> effects, int id, bool play)
    {
        if (!effects.TryGetValue(id, out var effect))
            return;
        if (play)
            effect.Play();
        else if (EffectObject.IsUsing(effect))
            effect.StopParticle();
    }
}
