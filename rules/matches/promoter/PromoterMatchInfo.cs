namespace Rules.Matches.Promoter;

/// <summary>What the promoter does for a player.</summary>
public enum MatchState
{
    None,

    /// <summary>After a match he rests.</summary>
    Wait,

    /// <summary>He watches the player's matches in the league.</summary>
    Search,

    /// <summary>A match is arranged.</summary>
    Complete,
}

/// <summary>Where the player stands with the promoter.</summary>
public sealed class PromoterMatchInfo
{
    [JsonAttrib] public MatchState State;
    [JsonAttrib] public int MatchId;

    /// <summary>Matches of the league: fought, and wanted.</summary>
    [JsonAttrib] public int MatchPlayCount, MatchPlayTotalCount;
    [JsonAttrib] public long EnemyMemberIdx;

    /// <summary>Until then the match can be fought.</summary>
    [JsonAttrib] public DateTime MatchLimitTime;

    /// <summary>From then on he looks again.</summary>
    [JsonAttrib] public DateTime RematchWaitTime;
    [JsonAttrib] public int reward_id;

    /// <summary>He has told how many matches he wants to see.</summary>
    public bool MatchScheduled => MatchPlayTotalCount > 0;
}
