namespace Rules.Fight;

/// <summary>The super combos with their steps and abilities.</summary>
public sealed class SuperComboSkillContainer : TableContainer;
