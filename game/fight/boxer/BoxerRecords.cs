namespace Game.Fight.Boxer;

/// <summary>What boxers and rounds write into the record of a match. Outside a match nothing is written.</summary>
static class BoxerRecords
{
    public static void Add(NewReplayEventType type, params object?[] arguments)
    {
    }

    /// <summary>A value that goes on changing at a rate until the next entry.</summary>
    public static void Gauge(NewReplayEventType type, Character boxer, float rate, float value = 0)
    {
    }

    public static void Health(Character boxer) => Add(NewReplayEventType.SyncHPDP, boxer, boxer.curHP, boxer.curDP);

    public static void Shield(Character boxer) => Add(NewReplayEventType.SyncShield, boxer, boxer.curShield);
}
