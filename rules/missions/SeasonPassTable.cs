namespace Rules.Missions;

/// <summary>The levels of the season pass and their gifts.</summary>
public sealed class SeasonPassContainer : TableContainer;
