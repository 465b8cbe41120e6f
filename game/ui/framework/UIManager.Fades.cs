namespace Velmora.UI;

public sealed partial class UIManager
{
    /// <summary>Called once, when a fade ends.</summary>
    public delegate void FadeEvent();

    [Runtime] public UIFadeScreen? fadeScreen { get; private set; }

    /// <summary>The screen is covered, wholly or in part.</summary>
    public bool fading => fadeScreen is { isGone: false, sceneObject.active: true };

    /// <summary>Covers the screen or shows it again. Refused while another fade runs, whose end alone is told.</summary>
    public void Fade(bool fadeOut, FadeEvent? onFade)
    {
        if (fadeScreen == null)
        {
            onFade?.Invoke();
            return;
        }
        if (fadeScreen.isPlaying)
            return;

        if (fadeOut)
        {
            fadeScreen.onFadeOut = onFade;
            fadeScreen.FadeOut();
            toastManager?.Leave();
            NotificationManager.instance.ResetUINotification();
        }
        else
        {
            fadeScreen.onFadeIn = onFade;
            fadeScreen.FadeIn();
        }
    }

    public void UpdateFade(Color c) => fadeScreen?.UpdateColor(c);

    public void ResetFade() => fadeScreen?.ResetFade();
}
