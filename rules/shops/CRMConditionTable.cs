namespace Rules.Shops;

/// <summary>Who gets a personal offer, and when.</summary>
public sealed class CRMConditionContainer : TableContainer;
