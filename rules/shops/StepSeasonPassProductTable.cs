namespace Rules.Shops;

/// <summary>The stepwise season pass as a product.</summary>
public sealed class StepSeasonPassProductContainer : TableContainer;
