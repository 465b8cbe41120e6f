namespace Rules.Items;

/// <summary>Profile pictures.</summary>
public sealed class ProfileItemContainer : TableContainer;
