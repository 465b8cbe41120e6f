namespace Rules.Clans.Records;

/// <summary>What founding a clan cost, and what is left.</summary>
public sealed class ClanCreateResult
{
    [JsonAttrib] public long ClanIdx { get; set; }
    [JsonAttrib] public int ConsumeGold { get; set; }
    [JsonAttrib] public long ResultGold { get; set; }
    [JsonAttrib] public int ConsumeCash { get; set; }
    [JsonAttrib] public long ResultCash { get; set; }
}

/// <summary>Something that a clan has unlocked for its members.</summary>
public sealed class ClanOption
{
    [JsonAttrib(Name = "OPTION_ID")] public int option_id { get; set; }
}
