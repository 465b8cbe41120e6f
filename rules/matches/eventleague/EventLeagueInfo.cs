namespace Rules.Matches.Eventleague;

/// <summary>A ladder that stands for a while: opponents of the arcade in a new order, by difficulty.</summary>
public sealed class EventLeagueInfo
{
    [JsonAttrib] public int EventID { get; set; }

    /// <summary>Key of its name.</summary>
    [JsonAttrib] public string EventTItle { get; set; } = "";
    [JsonAttrib] public DateTime EventStartDate { get; set; }
    [JsonAttrib] public DateTime EventEndDate { get; set; }

    /// <summary>By their numbers; <see cref="EventLeague"/> fills it.</summary>
    public SortedDictionary<byte, EventLeagueDifficultyInfo> DifficultyInfo { get; } = [];
}

public sealed class EventLeagueDifficultyInfo
{
    [JsonAttrib] public long EventID { get; set; }
    [JsonAttrib] public byte EventDifficulty { get; set; }

    /// <summary>Key of its name.</summary>
    [JsonAttrib] public string DifficultyName { get; set; } = "";
    [JsonAttrib] public string EventImageUrl { get; set; } = "";

    /// <summary>The first is fought first.</summary>
    public List<EventLeagueNpc> EventLeagueNpc { get; set; } = [];
}

/// <summary>A step of a ladder.</summary>
public sealed class EventLeagueNpc
{
    [JsonAttrib] public int EventID { get; set; }
    [JsonAttrib] public byte EventDifficulty { get; set; }
    [JsonAttrib] public int EventNpcID { get; set; }

    /// <summary>Energy that the match takes.</summary>
    [JsonAttrib] public byte RequireAP { get; set; }
    [JsonAttrib] public byte EventNpcOrderNo { get; set; }

    public ArcadeNpcData? EventNpcData => field ??= ArcadeNpcTable.Instance.GetNpcData(EventNpcID);
}

/// <summary>An opponent who was beaten.</summary>
public sealed class EventLeagueProgress
{
    [JsonAttrib] public int EventID { get; set; }
    [JsonAttrib] public byte EventDifficulty { get; set; }
    [JsonAttrib] public int EventNpcID { get; set; }
}

/// <summary>An event's league put together from what the server sends.</summary>
public sealed class EventLeague
{
    public EventLeague(EventLeagueInfo league, IEnumerable<EventLeagueDifficultyInfo> difficulties, IEnumerable<EventLeagueNpc> npcs)
    {
        EventLeagueData = league;
        foreach (var difficulty in difficulties.Where(difficulty => difficulty.EventID == league.EventID))
        {
            difficulty.EventLeagueNpc = [.. npcs.Where(npc => npc.EventID == league.EventID && npc.EventDifficulty == difficulty.EventDifficulty).OrderBy(npc => npc.EventNpcOrderNo)];
            league.DifficultyInfo.TryAdd(difficulty.EventDifficulty, difficulty);
        }
    }

    public EventLeagueInfo EventLeagueData { get; }
}
