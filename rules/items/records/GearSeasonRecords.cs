namespace Rules.Items.Records;

/// <summary>An achievement of a gear season that was claimed.</summary>
public sealed class GearPotentialSeasonInfo
{
    /// <summary>The group of missions.</summary>
    [JsonAttrib] public int id { get; set; }

    /// <summary>The place in it.</summary>
    [JsonAttrib] public int value { get; set; }
}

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

/// <summary>How far a match brought a set that was worn in it.</summary>
public sealed class CostumeSetExpChangeInfo
{
    [JsonAttrib] public int SetId { get; set; }
    [JsonAttrib] public bool IsLevelUp { get; set; }
    [JsonAttrib] public int AcquireExp { get; set; }
    [JsonAttrib] public byte NewLevel { get; set; }
    [JsonAttrib] public int NewExp { get; set; }
}

/// <summary>A season that favours some potentials: their gear grows faster, and opens them earlier.</summary>
public sealed class GearPotentialPowerSeasonData
{
    [JsonAttrib] public int GearSeasonID { get; set; }
    [JsonAttrib(Name = "START_DATE")] public DateTime StartDate { get; set; }
    [JsonAttrib(Name = "END_DATE")] public DateTime EndDate { get; set; }
    [JsonAttrib] public string TitleText { get; set; } = "";
    [JsonAttrib] public string DescText { get; set; } = "";

    /// <summary>In the order of the screen.</summary>
    [JsonAttrib] public List<int> GearSeasonMissionGroupIdList { get; set; } = [];

    /// <summary>What stands in the room of the gear meanwhile.</summary>
    [JsonAttrib(Name = "GEAR_SEASON_OBJECT")] public string GearSeasonObject { get; set; } = "";

    /// <summary>In percent.</summary>
    [JsonAttrib(Name = "SEASON_GEAR_EXP_UP")] public int SeasonGearExpUp { get; set; }
    [JsonAttrib(Name = "SEASON_GEAR_UNLOCK_LEVEL_DOWN")] public int SeasonGearUnlockLevelDown { get; set; }
}
