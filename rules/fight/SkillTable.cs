namespace Rules.Fight;

/// <summary>The skills, abilities, buffs, presets and slots.</summary>
public sealed class SkillContainer : TableContainer;
