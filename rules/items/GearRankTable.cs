namespace Rules.Items;

/// <summary>The ranking of the best gear.</summary>
public sealed class GearRankContainer : TableContainer;
