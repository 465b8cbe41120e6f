namespace Rules.Items.Records;

/// <summary>An owned bio gear.</summary>
public sealed class BioInfo
{
    [JsonAttrib] public int item_id { get; set; }

    /// <summary>0 until it is unlocked.</summary>
    [JsonAttrib] public int item_level { get; set; }
    [JsonAttrib] public int item_count { get; set; }

    /// <summary>The boxer who wears it, 0 for none.</summary>
    [JsonAttrib] public int equip_character_id { get; set; }
}

/// <summary>The omega set chosen for a boxer.</summary>
public sealed class OmegaSet
{
    [JsonAttrib] public int set_id { get; set; }
    [JsonAttrib] public byte rarity { get; set; }
}

/// <summary>A gear potential that the player opened.</summary>
public sealed class GearPotentialInfo
{
    [JsonAttrib] public int id { get; set; }
    [JsonAttrib] public bool unlock { get; set; }
    [JsonAttrib] public int value { get; set; }
    [JsonAttrib] public DateTime submit_datetime { get; set; }

    /// <summary>Those of a boxer of the tables. A row writes 0 for one that he lacks.</summary>
    public static List<GearPotentialInfo> Of(IEnumerable<int> optionGroups) =>
        [.. optionGroups.Where(group => group > 0).Select(group => new GearPotentialInfo { id = group, unlock = true, value = 1 })];
}

/// <summary>The outcome of a grade-up.</summary>
public sealed class GearGradeUpResult
{
    [JsonAttrib] public int resultItemId { get; set; }
    [JsonAttrib] public long targetSn { get; set; }
    [JsonAttrib(Name = "RESULT_GEAR")] public GearItem? resultGear { get; set; }
    [JsonAttrib(Name = "MATERIAL_LIST")] public List<GearGradeUpResultMaterial>? materialList { get; set; }
}

public sealed class GearGradeUpResultMaterial
{
    [JsonAttrib(Name = "MATERIAL_ID")] public int materialID { get; set; }
    [JsonAttrib(Name = "MATERIAL_COUINT")] public int materialCount { get; set; }
}

/// <summary>How popular a gear is among boxers.</summary>
public sealed class GearRankInfo
{
    /// <summary>The main option type that the ranking is for.</summary>
    [JsonAttrib] public int type { get; set; }
    [JsonAttrib] public int rank { get; set; }
    [JsonAttrib] public int id { get; set; }
    [JsonAttrib] public long count { get; set; }
    [JsonAttrib] public long total_count { get; set; }
}

/// <summary>The outcome of two pieces that became one.</summary>
public sealed class GloveCombineResult
{
    [JsonAttrib] public bool isSuccess { get; set; }
    [JsonAttrib] public int resultItemId { get; set; }
    [JsonAttrib] public long targetSn { get; set; }
    [JsonAttrib] public long materialSn { get; set; }
    [JsonAttrib(Name = "RESULT_GLOVE")] public GearItem? resultGlove { get; set; }
}

/// <summary>A costume that a boxer shall put on.</summary>
public sealed class EquipmentItemData
{
    [JsonAttrib(Name = "Sn")] public long itemsn { get; set; }
    [JsonAttrib(Name = "Type")] public CostumeType itemType { get; set; }
}
