using System.Text.Json;

namespace Engine;

/// <summary>How the player found the game.</summary>
/// <param name="clickLabel">What the address carried along; empty for those who came by themselves.</param>
public sealed record InstallSource(string network, string campaign, string clickLabel);

/// <summary>Companies that learn what players do, as far as they consent: attribution, analytics, social networks.</summary>
public interface IPartners
{
    /// <summary>There from the start, so that no login waits for it.</summary>
    InstallSource installSource { get; }

    void AskConsent(Action<bool> done);

    /// <param name="partner">Such as "analytics".</param>
    void Tell(string partner, string what, IReadOnlyDictionary<string, object>? details = null);
}

/// <summary>Nothing leaves the machine: what would have been sent is written to a file in the user folder, a line for each.</summary>
sealed class Partners : IPartners
{
    public InstallSource installSource { get; } = new("organic", "", "");

    public void AskConsent(Action<bool> done) => done(Device.Permission("partners"));

    public void Tell(string partner, string what, IReadOnlyDictionary<string, object>? details = null)
    {
        if (!Device.Permission("partners"))
            return;
        var line = JsonSerializer.Serialize(new { time = Clock.utcNow, partner, what, details });
        try
        {
            Directory.CreateDirectory(Device.userFolder);
            File.AppendAllText(Path.Combine(Device.userFolder, "partners.log"), line + "\n");
        }
        catch (IOException e)
        {
            Log.Warning($"The partners' log can't be written: {e.Message}");
        }
    }
}
