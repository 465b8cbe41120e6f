namespace Rules.Missions;

/// <summary>The alarms that open one after another.</summary>
public sealed class AlarmSequenceContainer : TableContainer;
