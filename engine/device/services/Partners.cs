using System.Text.Json;

namespace Engine;

/// <summary>How the player found the game.</summary>
/// <param name="clickLabel">What the address carried along; empty for those who came by themselves.</param>
public sealed record InstallSource(string network, string campaign, string clickLabel);

/// <summary>What the player's law and he himself say about adverts.</summary>
public enum AdConsent { NotRequired, Required, Obtained }

/// <summary>Companies that learn what players do, as far as they consent: attribution, analytics, social networks.</summary>
public interface IPartners
{
    /// <summary>There from the start, so that no login waits for it.</summary>
    InstallSource installSource { get; }

    AdConsent consent { get; }

    /// <summary>Asks him, unless he has answered before.</summary>
    void ShowConsentForm(Action dismissed);

    /// <summary>Forgets his answer.</summary>
    void ResetConsent();

    /// <param name="partner">Such as "analytics".</param>
    void Tell(string partner, string what, IReadOnlyDictionary<string, object>? details = null);
}

/// <summary>Nothing leaves the machine: what would have been sent is written to a file in the user folder, a line for each.</summary>
sealed class Partners : IPartners
{
    const string Answer = "Device/AdConsent";
    const int Yes = 1, No = 2;

    /// <summary>Bytes. A full file makes room for a new one, and the last full one stays.</summary>
    const long MostNotes = 1 << 20;

    /// <summary>Where the law wants the player to be asked.</summary>
    static readonly string[] _countries =
    [
        "AT", "BE", "BG", "CH", "CY", "CZ", "DE", "DK", "EE", "ES", "FI", "FR", "GB", "GR", "HR", "HU", "IE", "IS", "IT", "LI", "LT", "LU", "LV", "MT", "NL", "NO",
        "PL", "PT", "RO", "SE", "SI", "SK",
    ];

    public InstallSource installSource { get; } = new("organic", "", "");

    public AdConsent consent => !Device.Permission("partners") ? AdConsent.Required
        : !_countries.Contains(Device.country) ? AdConsent.NotRequired
        : LocalStore.GetInt(Answer) == Yes ? AdConsent.Obtained : AdConsent.Required;

    static string Notes => Path.Combine(Device.userFolder, "partners.log");

    public void ShowConsentForm(Action dismissed)
    {
        if (LocalStore.Has(Answer) || !Device.Permission("partners") || DeviceScreen.Open<ConsentWindow>("ConsentWindow") is not { } window)
        {
            dismissed();
            return;
        }
        window.agree.onClick.Add(() => Close(Yes));
        window.refuse.onClick.Add(() => Close(No));

        void Close(int answer)
        {
            LocalStore.SetInt(Answer, answer);
            LocalStore.Save();
            window.sceneObject.Destroy();
            dismissed();
        }
    }

    public void ResetConsent() => LocalStore.Delete(Answer);

    public void Tell(string partner, string what, IReadOnlyDictionary<string, object>? details = null)
    {
        if (consent == AdConsent.Required)
            return;
        var line = JsonSerializer.Serialize(new { time = Clock.utcNow, partner, what, details });
        try
        {
            Directory.CreateDirectory(Device.userFolder);
            if (new FileInfo(Notes) is { Exists: true, Length: > MostNotes })
                File.Move(Notes, Path.ChangeExtension(Notes, "old.log"), overwrite: true);
            File.AppendAllText(Notes, line + "\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The partners' log can't be written: {e.Message}");
        }
    }
}

/// <summary>Asks whether partners may learn of the player.</summary>
sealed class ConsentWindow : SceneComponent, ICover
{
    public PushButton agree = null!, refuse = null!;

    PushButton? ICover.wayOut => null;
}
