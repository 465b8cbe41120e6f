namespace Game.Telemetry;

/// <summary>Asks for consent to adverts where the law wants it. Without it no film is offered.</summary>
public sealed class AdConsentManager : MonoSingleton<AdConsentManager>
{
    public override bool destroyOnLoad => false;

    public static bool CanRequestAds => Services.partners.consent is AdConsent.NotRequired or AdConsent.Obtained;

    /// <summary>The settings let the player change his mind.</summary>
    public bool NeedShowRequiredPopup() => Services.partners.consent != AdConsent.NotRequired;

    /// <summary>Goes on whatever the player answered.</summary>
    public void SetGDPR(Action? OnNext) => CheckConsentInfo(false, OnNext);

    /// <summary>Asks him once more.</summary>
    public void ShowConsentForm() => CheckConsentInfo(true, null);

    static void CheckConsentInfo(bool isAnew, Action? OnNext)
    {
        if (isAnew)
            Services.partners.ResetConsent();
        LoadAndShowConsentFormIfRequired(() =>
        {
            if (CanRequestAds)
                AdManager.instance.StartFilms();
            OnNext?.Invoke();
        });
    }

    static void LoadAndShowConsentFormIfRequired(Action onDismissed)
    {
        if (CanRequestAds)
            onDismissed();
        else
            Services.partners.ShowConsentForm(onDismissed);
    }
}
