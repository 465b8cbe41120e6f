namespace Rules.Items;

/// <summary>Tickets that let a player choose gear.</summary>
public sealed class GearSelectGroupContainer : TableContainer;
