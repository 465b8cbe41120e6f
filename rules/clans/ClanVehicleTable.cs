namespace Rules.Clans;

/// <summary>The vehicles of a clan.</summary>
public sealed class ClanVehicleContainer : TableContainer;
