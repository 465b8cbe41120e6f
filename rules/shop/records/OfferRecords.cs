namespace Rules.Shop.Records;

/// <summary>A bought product that pays a reward for each day of playing.</summary>
public sealed class AttendanceProductInfo
{
    [JsonAttrib] public int id { get; set; }

    /// <summary>Bit n - 1 is set when the reward of day n was taken.</summary>
    [JsonAttrib] public int reward_value { get; set; }

    /// <summary>The last day that was reached.</summary>
    [JsonAttrib] public int last_reward_number { get; set; }
    [JsonAttrib] public DateTime last_reward_date { get; set; }
    [JsonAttrib] public DateTime expired_date { get; set; }

    /// <param name="day">From 1.</param>
    public bool IsRewarded(int day) => (reward_value & 1 << day - 1) != 0;
}

/// <summary>A bought product that runs for a time.</summary>
public sealed class TermInfo
{
    [JsonAttrib] public int id { get; set; }
    [JsonAttrib] public DateTime expired_datetime { get; set; }
}

/// <summary>A line of an offer's package.</summary>
public sealed class RewardInfo
{
    [JsonAttrib] public int PackageID { get; set; }
    [JsonAttrib] public string RewardType { get; set; } = "";
    [JsonAttrib] public int RewardID { get; set; }
    [JsonAttrib] public int RewardValue { get; set; }
    [JsonAttrib] public string Description { get; set; } = "";
}

/// <summary>How many tickets a player has.</summary>
public sealed class GachaTicketHoldingAmount
{
    [JsonAttrib(Name = "GACHA_TICKET_ID")] public int TicketId { get; set; }
    [JsonAttrib(Name = "GACHA_TICKET_AMOUNT")] public int TicketHoldingAmount { get; set; }
}

/// <summary>The player's discount on one kind of draw.</summary>
public sealed class GachaDiscountData
{
    [JsonAttrib] public int GachaIdx { get; set; }
    [JsonAttrib] public short SalesCount { get; set; }
}
