namespace Rules.Training;

/// <summary>What a boxer earns by the way.</summary>
public sealed class ExtraIncomeContainer : TableContainer;
