namespace Rules.Leagues;

/// <summary>The picture frames of the master league.</summary>
public sealed class ProfileFrameContainer : TableContainer;
