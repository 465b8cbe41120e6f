namespace Rules.Boxers;

/// <summary>Costumes that belong together.</summary>
public sealed class CostumeSetContainer : TableContainer;
