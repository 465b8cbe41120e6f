namespace Rules.Events;

/// <summary>The seasons of the year and what they change.</summary>
public sealed class SeasonEventContainer : TableContainer;
