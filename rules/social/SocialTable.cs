namespace Rules.Social;

/// <summary>Nothing yet; the file must exist.</summary>
public sealed class SocialContainer : TableContainer;
