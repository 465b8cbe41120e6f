namespace Game.Resources.Effects;

/// <summary>Moves a boxer's tint from one colour to another, and with it that of his effects.</summary>
public sealed class ColorEffect : SceneComponent
{
    public delegate void AnimEventFunc();

    SceneObject? targetObject;
    List<EffectObject>? targetEffects;
    float? animLength, animTime;
    Color colorStart, colorEnd;
    bool isRealTime;
    AnimEventFunc? onAnimEnd;

    public static Color RestoreColor => Color.white;

    [Runtime] public Color current { get; set; } = Color.white;

    public bool isPlaying => animTime < animLength;

    public void SetTarget(SceneObject go) => targetObject = go;

    public void SetTarget(List<EffectObject> effects) => targetEffects = effects;

    /// <summary>Without a length nothing moves, and the callback never comes.</summary>
    public void Play(Color start, Color end, float length, AnimEventFunc? endFunc, bool realtime)
    {
        (colorStart, colorEnd, animLength, onAnimEnd, isRealTime, animTime) = (start, end, length, endFunc, realtime, 0);
        if (length > 0)
            enabled = true;
    }

    public void Stop()
    {
        animTime = null;
        enabled = false;
    }

    public void Restore(float fadeTime)
    {
        if (fadeTime != 0)
        {
            Play(current, RestoreColor, fadeTime, null, realtime: false);
            return;
        }
        current = RestoreColor;
        animTime = null;
        Apply();
    }

    protected override void Created() => targetObject = sceneObject;

    protected override void Started() => enabled = isPlaying;

    protected override void EachFrame()
    {
        if (!isPlaying)
            return;
        animTime += isRealTime ? Clock.fixedStep : Clock.delta;
        current = Color.Lerp(colorStart, colorEnd, Math.Clamp(animTime!.Value / animLength!.Value, 0, 1));
        Apply();
        if (animTime < animLength)
            return;
        Stop();
        onAnimEnd?.Invoke();
    }

    void Apply()
    {
        foreach (var effect in targetEffects ?? [])
            if (EffectObject.IsUsing(effect))
                effect.ApplyEffectColor(current);
    }
}
