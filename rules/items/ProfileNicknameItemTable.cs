namespace Rules.Items;

/// <summary>Backgrounds for a name.</summary>
public sealed class ProfileNicknameItemContainer : TableContainer;
