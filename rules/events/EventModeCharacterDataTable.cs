namespace Rules.Events;

/// <summary>The boxers of event modes.</summary>
public sealed class EventModeCharacterDataContainer : TableContainer;
