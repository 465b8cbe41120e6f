namespace Rules.Match.Replays;

/// <summary>Two boxers who shall fight without anybody watching. The player's own stands at the left.</summary>
public sealed class RingOrder
{
    [JsonAttrib] public MatchUserProfile Player { get; set; } = new();
    [JsonAttrib] public MatchUserProfile Enemy { get; set; } = new();

    /// <summary>How the player himself boxes: his boxer does as he would.</summary>
    [JsonAttrib] public GamePlayData? PlayerHabits { get; set; }

    /// <summary>The same seed gives the same bout.</summary>
    [JsonAttrib] public int Seed { get; set; }

    /// <summary>By so many ranks the player's boxer fights better than others with his star points.</summary>
    [JsonAttrib] public int PlayerRanks { get; set; }

    /// <summary>With so much of his health the player's boxer begins, in percent.</summary>
    [JsonAttrib] public int PlayerHealth { get; set; } = 100;
}

/// <summary>How such a bout went.</summary>
public sealed class RingResult
{
    [JsonAttrib] public bool PlayerWins { get; set; }

    /// <summary>What the player's boxer has left, in percent.</summary>
    [JsonAttrib] public int PlayerHealth { get; set; }

    /// <summary>Seconds of rounds.</summary>
    [JsonAttrib] public int PlayedRoundTime { get; set; }
    [JsonAttrib] public NewReplayData? Replay { get; set; }
}
