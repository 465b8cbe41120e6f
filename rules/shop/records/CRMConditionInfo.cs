namespace Rules.Shop.Records;

/// <summary>Where the player stands with one personal offer.</summary>
public sealed class CRMConditionInfo
{
    [JsonAttrib] public int crm_id { get; set; }

    /// <summary>Nothing of it is left to buy.</summary>
    [JsonAttrib] public bool buy { get; set; }
    [JsonAttrib] public DateTime expired_date { get; set; }
    [JsonAttrib] public int buy_count { get; set; }
}
