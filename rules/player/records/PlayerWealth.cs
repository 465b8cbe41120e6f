namespace Rules.Player.Records;

/// <summary>Coins and points beside gold and diamonds, under "WEALTH_DATA".</summary>
public sealed class PlayerWealth
{
    [JsonAttrib] public int SCoin { get; set; }
    [JsonAttrib] public int option_change_point { get; set; }
    [JsonAttrib] public int optionValue_change_point { get; set; }
    [JsonAttrib] public int boss_battle_ticket { get; set; }
}

/// <summary>The training points of the gym, under "WEALTH_GYM_POINT".</summary>
public sealed class PlayerWealthGymPoint
{
    [JsonAttrib] public int gym_point { get; set; }

    /// <summary>When points were last added by time.</summary>
    [JsonAttrib] public DateTime last_charge_date { get; set; }

    /// <summary>When the last free sparring was taken.</summary>
    [JsonAttrib] public DateTime last_spr_get_date { get; set; }
}
