namespace Rules.Items;

/// <summary>Gestures of a winner.</summary>
public sealed class VictoryMotionItemContainer : TableContainer;
