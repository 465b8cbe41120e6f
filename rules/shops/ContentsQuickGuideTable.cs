namespace Rules.Shops;

/// <summary>Hints that point to parts of the game.</summary>
public sealed class ContentsQuickGuideContainer : TableContainer;
