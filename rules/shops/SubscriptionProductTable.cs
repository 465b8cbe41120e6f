namespace Rules.Shops;

/// <summary>What is sold by subscription.</summary>
public sealed class SubscriptionProductContainer : TableContainer;
