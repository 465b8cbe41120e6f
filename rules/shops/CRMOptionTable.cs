namespace Rules.Shops;

/// <summary>The looks of personal offers.</summary>
public sealed class CRMOptionContainer : TableContainer;
