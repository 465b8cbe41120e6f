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

    /// <summary>Takes back the last entry of a type: something better stands for it.</summary>
    public static void RemoveLast(NewReplayEventType type)
    {
    }

    /// <summary>The opponent's walk to the ring, by which a replay shows all of it.</summary>
    public static void SetIntro(string sequence)
    {
    }

    public static void Health(Character boxer) => Add(NewReplayEventType.SyncHPDP, boxer, boxer.curHP, boxer.curDP);

    public static void Shield(Character boxer) => Add(NewReplayEventType.SyncShield, boxer, boxer.curShield);
}
