namespace Rules.Items.Records;

/// <summary>A skill with the levels of its three abilities.</summary>
public partial class BaseSkillItem
{
    [JsonAttrib] public int Skill_ID { get; set; } = -1;
    [JsonAttrib] public int AbilityLevel_1 { get; set; }
    [JsonAttrib] public int AbilityLevel_2 { get; set; }
    [JsonAttrib] public int AbilityLevel_3 { get; set; }

    public int GetSkillTotalLevel() => AbilityLevel_1 + AbilityLevel_2 + AbilityLevel_3;
}

/// <summary>A skill that one boxer of a player owns.</summary>
public sealed class SkillItem : BaseSkillItem
{
    public SkillItem()
    {
    }

    public SkillItem(BaseSkillItem item, int characterId)
    {
        Skill_ID = item.Skill_ID;
        (AbilityLevel_1, AbilityLevel_2, AbilityLevel_3) = (item.AbilityLevel_1, item.AbilityLevel_2, item.AbilityLevel_3);
        Character_id = characterId;
    }

    [JsonAttrib] public int Character_id { get; set; }

    /// <summary>The levels that the boxer learns in his own time, of each ability; none while he learns nothing.</summary>
    [JsonAttrib] public List<int> Coming { get; set; } = [];

    /// <summary>When he knows them.</summary>
    [JsonAttrib] public DateTime ComingAt { get; set; }

    /// <summary>The points that he saved in that way.</summary>
    [JsonAttrib] public int Saved { get; set; }

    public bool IsLearning => Coming.Count > 0;
}

/// <summary>A slot for a skill that a boxer fights with.</summary>
public sealed class SkillSlotItem
{
    public const int StanceSkillSlotIdx = 1;

    /// <summary>The skill of a slot that holds none.</summary>
    public const short Empty = -1;

    [JsonAttrib] public int Character_id { get; set; }
    [JsonAttrib] public byte SlotIdx { get; set; }
    [JsonAttrib] public short EquippedSkillId { get; set; }
}
