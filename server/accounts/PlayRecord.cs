namespace Server;

/// <summary>Counters of what a player has done so far.</summary>
public sealed class PlayRecord
{
    [JsonAttrib] public List<PlayLog> Logs { get; set; } = [];

    /// <summary>Adds one, and answers the counter for the player.</summary>
    public PlayLog Count(PlayLogType type)
    {
        var log = Find(type, 0);
        log.Value++;
        return log;
    }

    /// <summary>Keeps the highest value.</summary>
    public PlayLog Raise(PlayLogType type, short subtype, long value)
    {
        var log = Find(type, subtype);
        log.Value = Math.Max(log.Value, value);
        return log;
    }

    PlayLog Find(PlayLogType type, short subtype)
    {
        if (Logs.Find(log => log.Type == type && log.Subtype == subtype) is { } known)
            return known;

        var log = new PlayLog { Type = type, Subtype = subtype };
        Logs.Add(log);
        return log;
    }
}
