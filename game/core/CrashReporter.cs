namespace Game.Core;

/// <summary>Notes faults that don't end the game, with whose game it was, in a file of the user folder.</summary>
public static class CrashReporter
{
    static readonly Dictionary<string, string> keys = [];

    public static string userId { get; set; } = "";

    /// <summary>Says more of where the game is, for the next reports.</summary>
    public static void SetCustomKey(string key, string value) => keys[key] = value;

    public static void Report(string fault)
    {
        var place = string.Join(' ', keys.Select(k => $"{k.Key}={k.Value}"));
        LastWords.Note(Device.userFolder, $"{Clock.utcNow:s} user={userId} {place} {fault}");
    }
}
