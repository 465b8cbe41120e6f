namespace Rules.Leagues;

/// <summary>The rules, opponents and gifts of tag matches.</summary>
public sealed class TagMatchContainer : TableContainer;
