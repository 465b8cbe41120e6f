/*
 * Blends an overlay between transparent and a colour, frame by frame, then calls back.
 * FadeEffectStart sets the state, EachFrame moves the blend on and DrawOverlay paints it. The last
 * blend stays after the end, so a finished Fade_Out keeps the picture covered until another fade.
 */
namespace Game.Fight.Effects;

public enum FadeEffectType
{
    Fade_Out = 0,
    Fade_In = 1,
}

/// <summary>Covers the whole picture with a colour, or clears it, over some time.</summary>
public sealed class ViewFadeEffect : SceneComponent
{
    static readonly Color Clear = default;

    float currentTime;
    Color colorLerp;
    bool isFadeStart;
    Action? onFinishEvent;
    FadeEffectType fadeEffectType;

    /// <summary>Black again after each fade.</summary>
    public Color color = Color.black;

    /// <summary>Seconds of a fade.</summary>
    public float time = 1;

    public void FadeEffectStart(FadeEffectType type, Action? onFinish)
    {
        currentTime = 0;
        fadeEffectType = type;
        onFinishEvent = onFinish;
        isFadeStart = true;
        colorLerp = type == FadeEffectType.Fade_In ? color : Clear;
    }

    protected override void EachFrame()
    {
        if (!isFadeStart)
            return;
        currentTime += Clock.delta;
        var share = time > 0 ? Math.Clamp(currentTime / time, 0, 1) : 1;
        // Fade_In runs backwards: a quarter of the way through, 0.75 of the colour is left.
        colorLerp = Color.Lerp(Clear, color, fadeEffectType == FadeEffectType.Fade_In ? 1 - share : share);
        if (currentTime <= time)
            return;
        (currentTime, isFadeStart, color) = (0, false, Color.black);
        // Called after the state is reset, so the callback can start the next fade and set its
        // colour.
        onFinishEvent?.Invoke();
    }

    protected override void DrawOverlay()
    {
        if (colorLerp.a > 0)
            ScreenOverlay.Fill(colorLerp);
    }
}
