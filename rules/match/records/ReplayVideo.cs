namespace Rules.Match.Records;

/// <summary>One action in an older replay.</summary>
public sealed class ReplayEvent
{
    /// <summary>Member number of the acting boxer's owner.</summary>
    [JsonAttrib(Name = "PLAYER")] public long ActionPlayer { get; set; } = -1;
    [JsonAttrib(Name = "TYPE")] public ACTION_TYPE ActionType { get; set; }

    /// <summary>Values with commas between them; which ones depends on the type.</summary>
    [JsonAttrib(Name = "PARAM")] public string ActionParam { get; set; } = "";

    /// <summary>Seconds of round time.</summary>
    [JsonAttrib(Name = "TIME")] public float FireTime { get; set; } = -1;
}

/// <summary>An older replay: who fought, and what they did in order.</summary>
public sealed class ReplayVideo
{
    [JsonAttrib(Name = "MATCH_ID")] public long MatchID { get; set; }

    /// <summary>Whose client recorded.</summary>
    [JsonAttrib(Name = "PLAYER_1")] public MatchUserProfile? Player1 { get; set; }
    [JsonAttrib(Name = "PLAYER_2")] public MatchUserProfile? Player2 { get; set; }
    [JsonAttrib(Name = "ACTIONS")] public List<ReplayEvent>? ActionList { get; set; }

    public bool IsPlayed => ActionList is { Count: > 0 };

    /// <summary>Something happened after the first bell, and both boxers can be made again.</summary>
    public bool Validate() => ActionList?.TrueForAll(static e => e is { ActionParam: not null }) == true && ActionList.Exists(e => e.FireTime > 0)
        && Player1 is { Skills: not null, SkillSlots: not null, IsWhole: true } && Player2 is { Skills: not null, SkillSlots: not null, IsWhole: true };

    public static ReplayVideo? LoadReplayJson(string text) => JsonMapper.ToObject<ReplayVideo>(text);

    /// <inheritdoc cref="ReplayFile.Load"/>
    public static ReplayVideo? LoadReplayFile(string fileName, out string errorMessage) => ReplayFile.Load<ReplayVideo>(fileName, out errorMessage);

    /// <inheritdoc cref="ReplayFile.Save"/>
    public static string SaveReplayFile(string fileName, ReplayVideo video) => ReplayFile.Save(fileName, video);
}
