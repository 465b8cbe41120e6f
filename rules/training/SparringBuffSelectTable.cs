namespace Rules.Training;

/// <summary>The buffs to choose from before a sparring.</summary>
public sealed class SparringBuffSelectContainer : TableContainer;
