namespace Rules.Clans.Records;

/// <summary>A skill that all members of a clan know.</summary>
public sealed class ClanSkillItem : BaseSkillItem
{
    public override SkillClassType GetSkillClassType() => SkillClassType.CLAN;
}

/// <summary>Which of them are in use. The places open one after another.</summary>
public sealed class ClanSkillSlotItem
{
    /// <summary>Below 1: empty.</summary>
    [JsonAttrib(Name = "SlotIdx_1")] public int ClanSkillSlot_1 { get; set; }
    [JsonAttrib(Name = "SlotIdx_2")] public int ClanSkillSlot_2 { get; set; }
    [JsonAttrib(Name = "SlotIdx_3")] public int ClanSkillSlot_3 { get; set; }
    [JsonAttrib] public byte OpenSlotCount { get; set; }

    /// <summary>All three places, open or not.</summary>
    public int[] All => [ClanSkillSlot_1, ClanSkillSlot_2, ClanSkillSlot_3];

    /// <summary>What lies in the open places. The first one always counts as open.</summary>
    public List<int> GetClanSkillSlotList() => OpenSlotCount > 3 ? [] : [.. All.Take(Math.Max(1, (int)OpenSlotCount))];
}
