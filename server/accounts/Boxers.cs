namespace Server;

/// <summary>A player's boxers with what they wear and can do.</summary>
public sealed class Boxers
{
    [JsonAttrib] public List<PresetChacterInfo> Presets { get; set; } = [];
    [JsonAttrib] public List<CostumeSlotItem> Costumes { get; set; } = [];
    [JsonAttrib] public List<MotionSlotItem> Motions { get; set; } = [];
    [JsonAttrib] public List<GearSlotItem> GearSlots { get; set; } = [];
    [JsonAttrib] public List<SkillItem> Skills { get; set; } = [];
    [JsonAttrib] public List<SkillSlotItem> SkillSlots { get; set; } = [];

    /// <summary>Trained in the gym, by boxer.</summary>
    [JsonAttrib] public Dictionary<int, StatData> Stats { get; set; } = [];

    public PresetChacterInfo? Main => Presets.Find(preset => preset.Main);

    public PresetChacterInfo? Find(int characterId) => Presets.Find(preset => preset.Character_id == characterId);
}
