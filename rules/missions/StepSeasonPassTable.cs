namespace Rules.Missions;

/// <summary>The steps of the stepwise season pass.</summary>
public sealed class StepSeasonPassContainer : TableContainer;
