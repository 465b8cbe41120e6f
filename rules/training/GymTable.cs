namespace Rules.Training;

/// <summary>The sporting goods and their training.</summary>
public sealed class GymContainer : TableContainer;
