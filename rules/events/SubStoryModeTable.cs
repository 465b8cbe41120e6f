namespace Rules.Events;

/// <summary>The side stories and their opponents.</summary>
public sealed class SubStoryModeContainer : TableContainer;
