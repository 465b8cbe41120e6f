namespace Server;

/// <summary>When a player watched which film last.</summary>
public sealed class WatchedFilms
{
    [JsonAttrib] public List<AdUnit> Places { get; set; } = [];
}
