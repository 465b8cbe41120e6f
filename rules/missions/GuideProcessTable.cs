namespace Rules.Missions;

/// <summary>The guides and their steps.</summary>
public sealed class GuideProcessContainer : TableContainer;
