namespace Rules.Training;

/// <summary>The houses, vehicles and staff that a rich boxer collects.</summary>
public sealed class SuperRichContainer : TableContainer;
