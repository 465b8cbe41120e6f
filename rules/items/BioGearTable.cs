namespace Rules.Items;

/// <summary>The implants and their levels.</summary>
public sealed class BioGearContainer : TableContainer;
