namespace Rules.Fight;

/// <summary>The opponents of the arcade.</summary>
public sealed class ArcadeNpcContainer : TableContainer;
