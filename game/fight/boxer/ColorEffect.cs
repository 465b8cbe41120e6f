namespace Game.Fight.Boxer;

/// <summary>Lets a boxer flash from one colour to another.</summary>
public sealed class ColorEffect : SceneComponent
{
    public delegate void AnimEventFunc();

    Character? targetObject;
    float? animLength, animTime;
    Color colorStart, colorEnd;
    bool isRealTime;
    AnimEventFunc? onAnimEnd;

    public static Color RestoreColor => Color.white;

    [Runtime] public Color current { get; private set; } = Color.white;

    public bool isPlaying => animTime < animLength;

    /// <summary>Without a length nothing moves, and the callback never comes.</summary>
    public void Play(Color start, Color end, float length, AnimEventFunc? endFunc, bool realtime)
    {
        colorStart = start;
        colorEnd = end;
        animLength = length;
        onAnimEnd = endFunc;
        isRealTime = realtime;
        animTime = 0;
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
        animTime = null;
        Apply(RestoreColor);
    }

    protected override void Created() => targetObject = sceneObject.Get<Character>();

    protected override void Started() => enabled = isPlaying;

    protected override void EachFrame()
    {
        if (!isPlaying)
            return;
        animTime += isRealTime ? Clock.fixedStep : Clock.delta;
        Apply(Color.Lerp(colorStart, colorEnd, animTime!.Value / animLength!.Value));
        if (animTime < animLength)
            return;
        Stop();
        onAnimEnd?.Invoke();
    }

    void Apply(Color color)
    {
        current = color;
        targetObject?.Flash(color);
    }
}
