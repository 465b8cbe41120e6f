namespace Rules.Items.Records;

/// <summary>An achievement of a gear season that was claimed.</summary>
public sealed class GearPotentialSeasonInfo
{
    /// <summary>The group of missions.</summary>
    [JsonAttrib] public int id { get; set; }

    /// <summary>The place in it.</summary>
    [JsonAttrib] public int value { get; set; }
}

/// <summary>A mission of a gear season.</summary>
public sealed class GearPotentialSeasonMissionInfo
{
    [JsonAttrib] public int id { get; set; }
    [JsonAttrib] public int value { get; set; }
    [JsonAttrib] public int progress { get; set; }
    [JsonAttrib] public bool reward { get; set; }
}

/// <summary>A set of costumes that the player gathers.</summary>
public sealed class CostumeSetInfo
{
    [JsonAttrib] public int SetId { get; set; }
    [JsonAttrib] public byte Level { get; set; }
    [JsonAttrib] public int Exp { get; set; }
    [JsonAttrib] public byte SetItemCount { get; set; }
}
