namespace Rules.Items;

/// <summary>Gestures that provoke.</summary>
public sealed class ProvokeMotionItemContainer : TableContainer;
