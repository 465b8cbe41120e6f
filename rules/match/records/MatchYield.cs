namespace Rules.Match.Records;

/// <summary>All that a match brought, whatever its kind, for a player who doesn't see its own result screen.</summary>
public sealed class MatchYield
{
    [JsonAttrib] public long Experience { get; set; }

    /// <summary>Below 0 for a defeat that cost some.</summary>
    [JsonAttrib] public long StarPoints { get; set; }

    /// <summary>Currencies, things and boxes, each kind once.</summary>
    [JsonAttrib] public List<RewardItem> Rewards { get; set; } = [];
}
