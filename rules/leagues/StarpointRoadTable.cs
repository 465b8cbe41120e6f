namespace Rules.Leagues;

/// <summary>The stations of the star-point road and their gifts.</summary>
public sealed class StarpointRoadContainer : TableContainer;
