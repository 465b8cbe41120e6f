namespace Rules.Leagues;

/// <summary>Where a defeat costs no star points.</summary>
public sealed class StarpointDropProtectContainer : TableContainer;
