namespace Rules.Modes;

/// <summary>Nothing yet; the file must exist.</summary>
public sealed class ScreenOffsetContainer : TableContainer;
