namespace Rules.Fight;

/// <summary>The skills of made-up opponents.</summary>
public sealed class BotSkillContainer : TableContainer;
