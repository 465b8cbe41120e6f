namespace Game.Telemetry;

/// <summary>Asks for consent to adverts where the law wants it.</summary>
public sealed class AdConsentManager : MonoSingleton<AdConsentManager>
{
    public override bool destroyOnLoad => false;

    /// <summary>Goes on whatever the player answered.</summary>
    public void SetGDPR(Action? OnNext) => Services.partners.AskConsent(_ => OnNext?.Invoke());
}
