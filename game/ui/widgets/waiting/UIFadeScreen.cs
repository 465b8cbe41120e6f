namespace Velmora.UI;

/// <summary>Covers the whole screen with a colour while scenes change.</summary>
public sealed class UIFadeScreen : SceneComponent
{
    const int Depth = 9000;

    Tween? tweener;

    /// <summary>The widget that covers the screen.</summary>
    public Widget target = null!;

    /// <summary>Seconds of one fade.</summary>
    public float duration = 0.25f;

    /// <summary>Its alpha is not used.</summary>
    public Color color = Color.black;

    /// <summary>Called once, then forgotten.</summary>
    [Runtime] public UIManager.FadeEvent? onFadeOut { get; set; }
    [Runtime] public UIManager.FadeEvent? onFadeIn { get; set; }

    public bool isPlaying => tweener != null;

    public static UIFadeScreen? Create(Transform parent, string path) => parent.AttatchObject<UIFadeScreen>(path);

    /// <summary>Covers the screen, and leaves it covered.</summary>
    public void FadeOut()
    {
        if (isPlaying)
            return;
        sceneObject.active = true;
        Begin(1, () => Tell(onFadeOut, () => onFadeOut = null));
    }

    /// <summary>Shows the screen again.</summary>
    public void FadeIn()
    {
        if (isPlaying)
            return;
        Begin(0, () =>
        {
            Tell(onFadeIn, () => onFadeIn = null);
            if (!isPlaying)
                sceneObject.active = false;
        });
    }

    public void UpdateColor(Color c)
    {
        if (isPlaying)
            return;
        sceneObject.active = c.a > 0;
        if (sceneObject.active)
            target.color = c;
    }

    public void ResetFade()
    {
        if (isPlaying)
            return;
        target.color = color with { a = 0 };
        sceneObject.active = false;
    }

    protected override void Created()
    {
        if (sceneObject.Get<RenderPanel>() is { } panel)
            panel.depth = Depth;
        ResetFade();
    }

    void Begin(float alpha, Action done)
    {
        tweener = Tweens.Tint(target, color with { a = alpha }, duration);
        tweener.realTime = true;
        tweener.onComplete = () =>
        {
            tweener = null;
            done();
        };
    }

    static void Tell(UIManager.FadeEvent? call, Action forget)
    {
        forget();
        call?.Invoke();
    }
}
