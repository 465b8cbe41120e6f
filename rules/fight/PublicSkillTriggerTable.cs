namespace Rules.Fight;

/// <summary>Skills that a match sets off for everybody.</summary>
public sealed class PublicSkillTriggerContainer : TableContainer;
