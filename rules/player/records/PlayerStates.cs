namespace Rules.Player.Records;

/// <summary>What the player once owned, so that a first time is celebrated only once. Under "PURCHASED_GEARS".</summary>
public sealed class ExperienceData
{
    /// <summary>The only kind known: an item that was owned at some time.</summary>
    public const byte ItemOwned = 3;

    [JsonAttrib] public byte ExperienceType { get; set; }

    /// <summary>The item's id.</summary>
    [JsonAttrib] public int ExperienceSubType { get; set; }
}

/// <summary>The staff member who serves today.</summary>
public sealed class PlayerStaff
{
    [JsonAttrib] public int today_staff_id { get; set; }

    /// <summary>Today's reward was taken.</summary>
    [JsonAttrib] public bool today_staff_reward { get; set; }
    [JsonAttrib] public DateTime last_updated_date { get; set; }
}

/// <summary>A text that the server gives by name: an address, mostly.</summary>
public sealed class ResourceItem
{
    [JsonAttrib] public string ItemKey { get; set; } = "";
    [JsonAttrib] public string ItemValue { get; set; } = "";
}
