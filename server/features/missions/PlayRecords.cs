namespace Server;

/// <summary>Counts what players do, as <see cref="Goals"/> says, and tells the counters that a request moved.</summary>
public sealed class PlayRecords : IFeature, IHearsDeeds
{
    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        foreach (var count in Goals.CountersOf(deed, detail))
            account.Change<PlayRecord>().Move(count, amount, detail);
    }

    public void AddGameData(Request request) => request.Tell("PLAY_RECORD", request.Account.Get<PlayRecord>().Logs);

    /// <summary>Some were moved while others asked: a leader has taken the player into his clan.</summary>
    public void AddChanges(Request request)
    {
        if (request.Account.Get<PlayRecord>().TakeMoved() is { Count: > 0 } moved)
            request.Tell("PLAY_LOG_LIST", moved);
    }
}

/// <summary>Counters of what a player has done so far.</summary>
public sealed class PlayRecord
{
    readonly HashSet<PlayLog> moved = [];

    [JsonAttrib] public List<PlayLog> Logs { get; set; } = [];

    public long GetValue(PlayLogType type, int subtype = 0) => Logs.GetValue(log => log.Type == type && log.Subtype == subtype);

    public void Move(Count count, long amount, int detail)
    {
        var log = Find(count.Log, count.SubtypeOf(detail));
        log.Value = count.By == CountBy.Best ? Math.Max(log.Value, amount) : log.Value + count.Of(amount);
        moved.Add(log);
    }

    /// <summary>Something that happened to the player while he was away, which is no deed of his.</summary>
    public void Add(PlayLogType type)
    {
        var log = Find(type, 0);
        log.Value++;
        moved.Add(log);
    }

    /// <summary>Sets right what was counted too low.</summary>
    public void AtLeast(PlayLogType type, long value)
    {
        var log = Find(type, 0);
        log.Value = Math.Max(log.Value, value);
        moved.Add(log);
    }

    /// <summary>A place that he reached; only the best one stays, and 0 is none.</summary>
    public void AddPlace(PlayLogType type, int place)
    {
        var log = Find(type, 0);
        if (place < 1 || (log.Value > 0 && log.Value <= place))
            return;

        log.Value = place;
        moved.Add(log);
    }

    /// <summary>The counters that were moved since the last time.</summary>
    public List<PlayLog> TakeMoved()
    {
        List<PlayLog> taken = [.. moved];
        moved.Clear();
        return taken;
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
