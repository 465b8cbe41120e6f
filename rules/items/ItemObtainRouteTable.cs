namespace Rules.Items;

/// <summary>Where an item can be got.</summary>
public sealed class ItemObtainRouteContainer : TableContainer;
