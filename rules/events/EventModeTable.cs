namespace Rules.Events;

/// <summary>The event modes, their stages and missions.</summary>
public sealed class EventModeContainer : TableContainer;
