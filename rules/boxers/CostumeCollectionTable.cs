namespace Rules.Boxers;

/// <summary>What a collection of costumes gives.</summary>
public sealed class CostumeCollectionContainer : TableContainer;
