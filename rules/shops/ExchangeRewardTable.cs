namespace Rules.Shops;

/// <summary>What surplus goods are turned into.</summary>
public sealed class ExchangeRewardContainer : TableContainer;
