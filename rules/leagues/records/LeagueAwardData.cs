namespace Rules.Leagues.Records;

/// <summary>What somebody wore when he won.</summary>
public sealed class AwardEquipment
{
    [JsonAttrib] public List<GearItem> EQUIP_GLOVES { get; set; } = [];
    [JsonAttrib] public List<InventoryItem> EQUIP_COSTUMES { get; set; } = [];
}

/// <summary>One of the best of a league that is over, as he was then.</summary>
public abstract class LeagueAwardData
{
    [JsonAttrib(Name = "MEMBER_IDX")] public long MemberIdx { get; set; }

    /// <summary>Whose face the boxer has.</summary>
    [JsonAttrib(Name = "CHARACTER_ID")] public int CharacterId { get; set; }
    [JsonAttrib(Name = "TRAINING_DATA")] public StatData? StatList { get; set; }
    [JsonAttrib(Name = "EQUIP_DATA")] public AwardEquipment Equipment { get; set; } = new();

    public List<InventoryItem> costumeList => Equipment.EQUIP_COSTUMES;

    public int TotalStatPoint => StatList?.Values.Sum(stat => stat.STAT_LEVEL) ?? 0;
}

/// <summary>One of the three best of a group of the week.</summary>
public sealed class DivisionLeagueAwardData : LeagueAwardData;

/// <summary>The master of one of the three best clans of a week.</summary>
public sealed class ClanLeagueAwardData : LeagueAwardData;
