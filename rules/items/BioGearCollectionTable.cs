namespace Rules.Items;

/// <summary>What a collection of implants gives.</summary>
public sealed class BioGearCollectionContainer : TableContainer;
