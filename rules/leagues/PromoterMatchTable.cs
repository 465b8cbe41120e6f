namespace Rules.Leagues;

/// <summary>The opponents whom the promoter sends.</summary>
public sealed class PromoterMatchContainer : TableContainer;
